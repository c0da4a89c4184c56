import { type Amount, roundMoney } from '@/core/money';
import type { Invoice, OfflinePaymentRow, ReceiptProcedureRow } from './records';

export const sumOf = <Item>(items: readonly Item[], amountOf: (item: Item) => Amount): number =>
  roundMoney(items.reduce((sum, item) => sum + Number(amountOf(item) ?? 0), 0));

export const amountOf = ({ amount }: OfflinePaymentRow): number => Number(amount);

export interface Amounts {
  feeSum: number;
  discountSum: number;
  refundSum: number;
  totalFee: number;
  /** Paid at the clinic, and stored. */
  totalPaidFee: number;
  /** Below 0 it is owed to the patient. */
  pending: number;
  /** All that goes back to the patient, with what has been handed back before. */
  refundDue: number;
}

const discountOf = (row: ReceiptProcedureRow) => row.discount_on_consultation_fee_in_rupees ?? 0;

/** A cancelled row stays in the fees, and comes off again here. */
const refundOf = (row: ReceiptProcedureRow) =>
  row.is_deleted ? (row.subTotal ?? 0) - discountOf(row) : row.refund_in_rupees;

export const getPendingAmount = (totalFee: number, totalPaidFee: number, initialPaidFee: number) =>
  roundMoney(totalFee - (totalPaidFee + initialPaidFee));

export function amountsOf({ rows, payments, initialPaidFee, refund }: Invoice): Amounts {
  const feeSum = sumOf(rows, ({ subTotal }) => subTotal);
  const discountSum = sumOf(rows, discountOf);
  const refundSum = sumOf(rows, refundOf);
  const totalFee = roundMoney(feeSum - discountSum - refundSum);
  const stored = payments.filter(({ isDisabled }) => isDisabled);
  const totalPaidFee = sumOf(stored, amountOf);
  const balance = getPendingAmount(totalFee, totalPaidFee, initialPaidFee);
  // A stored refund has left the till: it pays for nothing that is added afterwards.
  const refundDue = Math.max(0, -balance, Number(refund?.amount) || 0);
  const pending = roundMoney(balance + refundDue) || balance;
  return { feeSum, discountSum, refundSum, totalFee, totalPaidFee, pending, refundDue };
}
