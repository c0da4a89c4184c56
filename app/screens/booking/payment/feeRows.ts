import type { PaymentParams } from '../params';
import type { Code } from '../records';

export interface FeeRow {
  label: string;
  amount: string;
  isDiscount?: boolean;
}

export const rsText = (amount: Code | undefined): string => `Rs ${amount ?? 0}`;

/** What the total is made of. */
export function feeRows(params: PaymentParams): FeeRow[] {
  const { partialAmount, account_type, doctorName, doctorFee, totalDiscoount } = params;
  const whole =
    Number(account_type) === 1 ? 'Procedure Fee' : `${doctorName.trim()}'s Consultation Fee`;
  const discount = { label: 'Total Discount', amount: `-${rsText(totalDiscoount)}` };
  return [
    Number(partialAmount) > 0
      ? { label: 'Part Fee', amount: rsText(partialAmount) }
      : { label: whole, amount: rsText(doctorFee) },
    ...(Number(totalDiscoount) > 0 ? [{ ...discount, isDiscount: true }] : []),
    { label: 'GST', amount: rsText(params.gst) },
    { label: 'Convenience Fee', amount: rsText(params.convenienceFee) },
  ];
}
