/** Rupees as a reply or a field holds them. Nothing, and the empty text, count as 0. */
export type Amount = number | string | null | undefined;

/** What is left for the doctor of 100 rupees that a patient pays, after charges and their tax. */
const DOCTORS_SHARE = 94.4287;

/** For sums, and for showing an amount without trailing zeros: 105.9. NaN when it is no number. */
export function roundMoney(amount: Amount): number {
  // Adding 0 takes the sign off a remainder that rounds to -0.
  return Number(Number(amount ?? 0).toFixed(2)) + 0;
}

/** "953.10"; empty when it is no number. */
export function twoDecimals(amount: Amount): string {
  const rounded = roundMoney(amount);
  return Number.isFinite(rounded) ? rounded.toFixed(2) : '';
}

/** An amount with its sign: "₹ 250.5". A text's digits stay as written, and in sums the sign stands close to them. */
export const rupees = (amount: Amount, gap = ' '): string =>
  `₹${gap}${typeof amount === 'number' ? roundMoney(amount) : (amount ?? 0)}`;

/** Whole paise, as the checkout takes them. NaN when it is no number: that is never a free visit. */
export function toPaise(amount: Amount): number {
  return Math.round(roundMoney(amount) * 100);
}

/** What a patient pays so that the doctor gets the fee; empty when the fee is no number. */
export function getFeesWithServiceTax(fee: Amount): number | '' {
  const gross = (Number(fee ?? 0) / DOCTORS_SHARE) * 100;
  if (!Number.isFinite(gross)) return '';
  const rupees = Math.trunc(gross);
  return gross > rupees + 0.01 ? roundMoney(gross) : rupees;
}
