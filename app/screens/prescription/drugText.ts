import type { Frequency } from './drugRows';

type Text = string | null;

/** How much and how often. Rows written elsewhere may have it as one text, in their frequency. */
export interface Dose {
  quantity?: string | number | null;
  unit?: Text;
  frequency_extended?: Partial<Record<keyof Frequency, Text>> | null;
  frequency?: Text;
}

const fractions: Record<string, string> = {
  '25': '¼',
  '33': '⅓',
  '50': '½',
  '75': '¾',
};

/** The number 1.5 as "1½". What was typed stays as it is. */
export function amountText(quantity: Dose['quantity']): string {
  const text = String(quantity ?? '');
  const [whole, decimals = ''] = text.split('.');
  const fraction = typeof quantity === 'number' && fractions[decimals.padEnd(2, '0')];
  return fraction ? `${Number(whole) || ''}${fraction}` : text;
}

/** For readers, and for the editor that has one field for it: "½ tablet, 1-0-1, Once a week". */
export function doseText({ quantity, unit, frequency_extended, frequency }: Dose): string {
  const { title, details } = frequency_extended ?? {};
  const amount = [amountText(quantity), unit].filter(Boolean).join(' ');
  const often = title || details ? [title, details] : [frequency?.replace(/,\s*$/, '')];
  return [amount, ...often]
    .map((part) => part?.trim())
    .filter(Boolean)
    .join(', ');
}

/** The blank of "1 1/2" is so narrow that it reads as eleven halves. */
export const legible = (text: Text | undefined): string =>
  String(text ?? '').replace(/(\d) (?=\d+\/\d)/g, '$1\u00a0\u00a0');

/** Not at the comma of "60,000". */
const splitAtCommas = (text: string): string[] =>
  text
    .replace(/(\d),(?=\d)/g, '$1\0')
    .split(/,\s*/)
    .map((part) => part.replaceAll('\0', ','));

const NUMBER = String.raw`(?:(?:\d+ )?\d+\/\d+|\d[\d.,]*[¼⅓½¾]?|[¼⅓½¾])`;
/** Not "8 hourly" or "2 times". */
const UNIT = String.raw`(?!hour|time|day|week)\D{1,30}`;
const AMOUNT = new RegExp(`^(${NUMBER}(?:(?:-| to | or )${NUMBER})*)(?: (${UNIT}))?$`, 'i');

/** "1-0-1", "SOS". */
const PATTERN = /^(?:[\d¼⅓½¾./]+(?:-[\d¼⅓½¾./]+)+|[A-Z]{2,4})$/;

/** The fields of a dose that was written as one text. Joined again they give the same text. */
export function readDose(text: string) {
  const [first, ...others] = splitAtCommas(text.trim());
  const [, quantity = null, unit = null] =
    (PATTERN.test(others[0]) && !PATTERN.test(first) && AMOUNT.exec(first)) || [];
  const [title, ...details] = quantity ? others : [first, ...others];
  return { quantity, unit, frequency_extended: { title, details: details.join(', '), slug: '' } };
}
