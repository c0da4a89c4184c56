import { roundMoney, rupees, twoDecimals } from '@/core/money';
import { amountsOf } from './amounts';
import type { Invoice } from './records';

export interface SummaryLine {
  label: string;
  value: string;
  tone?: 'saving' | 'refund';
}

/** A sum that can be unfolded into its parts. */
export interface SummarySection extends SummaryLine {
  lines: SummaryLine[];
}

export const shownOnly = <Item>(items: (Item | false)[]): Item[] =>
  items.filter((item): item is Item => item !== false);

function paidOnline({
  header,
  initialPaidFee,
  isPartial,
  isEdit,
}: Invoice): SummarySection | false {
  const { convenience_fee_in_rupees: convenience = 0, gst_in_rupees: gst = 0 } = header;
  const fee = roundMoney(
    (header.consultation_fee_in_rupees ?? 0) - (header.discount_on_consultation_fee_in_rupees ?? 0),
  );
  if (initialPaidFee <= 0 || !(isPartial || fee > 0)) return false;
  return {
    label: 'Amount Paid (Online)',
    value: rupees(initialPaidFee, ''),
    lines: shownOnly([
      isPartial
        ? { label: 'Partial Amount', value: rupees(header.partial_amount, '') }
        : { label: 'Consultation Fee', value: rupees(fee, '') },
      convenience !== 0 && { label: 'Convenience Fee', value: rupees(convenience, '') },
      (!isEdit || gst !== 0) && { label: 'GST', value: rupees(twoDecimals(gst), '') },
    ]),
  };
}

export function summaryOf(invoice: Invoice) {
  const { feeSum, discountSum, refundSum, totalFee, totalPaidFee, pending, refundDue } =
    amountsOf(invoice);
  const refund = (amount: number): SummaryLine | false =>
    amount > 0 && { label: 'Refund', value: `-${rupees(amount, '')}`, tone: 'refund' };
  return {
    fees: shownOnly<SummaryLine>([
      { label: 'Consultation Fee', value: rupees(feeSum, '') },
      discountSum > 0 && {
        label: 'Discount',
        value: `-${rupees(discountSum, '')}`,
        tone: 'saving',
      },
      refund(refundSum),
    ]),
    total: { label: 'Total Fee', value: rupees(totalFee, '') },
    sections: shownOnly<SummarySection>([
      paidOnline(invoice),
      totalPaidFee !== 0 && {
        label: 'Amount Paid (Paid At Clinic)',
        value: rupees(twoDecimals(totalPaidFee - refundDue), ''),
        lines: shownOnly([
          { label: 'Paid Amount', value: rupees(totalPaidFee, '') },
          refund(refundDue),
        ]),
      },
      pending > 0 && {
        label: 'Amount to be Paid (Pay At Clinic)',
        value: rupees(pending, ''),
        lines: [{ label: 'Pending Amount', value: rupees(pending, '') }],
      },
    ]),
  };
}
