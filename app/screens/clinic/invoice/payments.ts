import { twoDecimalRegex } from '@/core/constants';
import { roundMoney } from '@/core/money';
import { amountOf, amountsOf, sumOf } from './amounts';
import type { Invoice, OfflinePaymentRow, PostedPayment } from './records';

export const REFUND = 'Refund';
export const OTHERS = 'Others';
export const MAX_PAYMENTS = 10;
export const AMOUNT_ERROR = 'Amount less than consultation Fee and more than 0';

export interface PaymentMethodEntry {
  label: string;
  value: number;
  isDisabled: boolean;
}

export const paymentMethods: readonly PaymentMethodEntry[] = [
  'Select Payment Method',
  'By Cash',
  'By Google Pay',
  'By Paytm',
  'By Phonepe',
  'By Credit/Debit Card',
  'By Netbanking',
  'By Amazon Pay',
  OTHERS,
].map((label, value) => ({ label, value, isDisabled: false }));

const editable = ({ payments }: Invoice) => payments.filter(({ isDisabled }) => !isDisabled);
const hasMethod = ({ payment_method }: OfflinePaymentRow) => payment_method.trim() !== '';

export const nextKey = ({ payments }: Invoice) =>
  Math.max(0, ...payments.map(({ key }) => key)) + 1;

export const newPayment = (key: number): OfflinePaymentRow => ({
  key,
  payment_method: '',
  transaction_id: '',
  amount: '',
});

export const addPayment = (invoice: Invoice): Invoice =>
  invoice.payments.length >= MAX_PAYMENTS
    ? invoice
    : { ...invoice, payments: [...invoice.payments, newPayment(nextKey(invoice))] };

export const removePayment = (invoice: Invoice, key: number): Invoice => ({
  ...invoice,
  payments: invoice.payments.filter((row) => row.key !== key || row.isDisabled),
});

export const isAmountText = (text: string): boolean => twoDecimalRegex.test(text) && text !== '.';

export function changePayment(
  invoice: Invoice,
  key: number,
  changes: Partial<Record<'payment_method' | 'transaction_id' | 'amount', string>>,
): Invoice {
  if (!isAmountText(changes.amount ?? '')) return invoice;
  const payments = invoice.payments.map((row) =>
    row.key === key && !row.isDisabled ? { ...row, ...changes } : row,
  );
  return { ...invoice, payments };
}

/** Each method can be used once among the new payments. */
export function offeredMethods(invoice: Invoice): PaymentMethodEntry[] {
  const used = editable(invoice).map(({ payment_method }) => payment_method);
  return paymentMethods.map((entry) => ({ ...entry, isDisabled: used.includes(entry.label) }));
}

export function amountError(invoice: Invoice, row: OfflinePaymentRow): string {
  if (row.isDisabled || row.amount === '') return '';
  const rest = roundMoney(amountsOf(invoice).pending - sumOf(editable(invoice), amountOf));
  return rest < 0 || amountOf(row) <= 0 ? AMOUNT_ERROR : '';
}

/** An invoice may be raised while money is due, but not with a payment that is half entered. */
export function canSubmit(invoice: Invoice): boolean {
  const [first, second] = invoice.payments;
  if (first && !second && first.amount === '' && !hasMethod(first)) return true;
  return editable(invoice).every(
    (row) => row.amount !== '' && hasMethod(row) && !amountError(invoice, row),
  );
}

/** A row that keeps "Submit" disabled is never hidden. */
export const showsPayments = (invoice: Invoice): boolean =>
  amountsOf(invoice).pending !== 0 ||
  Number(invoice.payments[0]?.amount) > 0 ||
  invoice.isPartial ||
  !canSubmit(invoice);

/** The rows that a submit sends. */
export const newPayments = (invoice: Invoice): OfflinePaymentRow[] =>
  editable(invoice).filter((row) => row.amount !== '' && hasMethod(row));

export const paymentKey = ({ openingId }: Invoice, { key }: OfflinePaymentRow) =>
  `${openingId}-${key}`;

export function posted(invoice: Invoice, row: OfflinePaymentRow): PostedPayment {
  const isListed = paymentMethods.some(({ label }) => label === row.payment_method);
  // Without its full stop the backend would take it for the refund.
  const typed =
    row.payment_method.trim().toLowerCase() === 'refund' ? 'Refund.' : row.payment_method;
  return {
    payment_method: isListed ? row.payment_method.replace('By ', '') : typed,
    amount: amountOf(row),
    transaction_id: row.transaction_id,
    specify_other: !isListed,
    payment_key: paymentKey(invoice, row),
  };
}

export const refundRow = (invoice: Invoice) => ({
  transaction_id: '',
  ...invoice.refund,
  payment_method: REFUND,
  amount: amountsOf(invoice).refundDue,
  isDisabled: true,
});
