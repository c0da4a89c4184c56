import type { PaymentParams } from '../params';
import type { Code } from '../records';

export interface FeeRow {
  label: string;
  amount: string;
  isDiscount?: boolean;
}

export const rsText = (amount: Code | undefined): string => `Rs ${amount ?? 0}`;

/** What the total is made of. A discount is given on the whole, and is no part of an advance. */
export function feeRows(params: PaymentParams): FeeRow[] {
  const { partialAmount, account_type, doctorName, doctorFee, totalDiscoount } = params;
  const whole =
    Number(account_type) === 1 ? 'Procedure Fee' : `${doctorName.trim()}'s Consultation Fee`;
  const discount = { label: 'Total Discount', amount: `-${rsText(totalDiscoount)}` };
  const isAdvance = Number(partialAmount) > 0;
  return [
    isAdvance
      ? { label: 'Part Fee', amount: rsText(partialAmount) }
      : { label: whole, amount: rsText(doctorFee) },
    ...(Number(totalDiscoount) > 0 && !isAdvance ? [{ ...discount, isDiscount: true }] : []),
    { label: 'GST', amount: rsText(params.gst) },
    { label: 'Convenience Fee', amount: rsText(params.convenienceFee) },
  ];
}
