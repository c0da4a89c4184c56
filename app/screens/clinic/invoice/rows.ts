import { CONSULTATION_TYPE, CONSULTATION_TYPE_LIST } from '@/core/constants';
import { roundMoney } from '@/core/money';
import { getConsultationType } from '@/core/records/consultationLabels';
import { sumOf } from './amounts';
import { addPayment, newPayment } from './payments';
import type { Invoice, ReceiptDetail, ReceiptProcedureRow } from './records';

export const PAID_ONLINE = 'Amount Paid (Online via NVR)';
export const PAY_AT_CLINIC = 'Amount To Be Paid (Pay at Clinic)';

export const saysOnline = (method: string | null | undefined): boolean =>
  /online/i.test(method ?? '');

function addedName({ consultation_type, procedure_name }: ReceiptDetail) {
  const code = Number(consultation_type ?? Number.NaN);
  if (code === CONSULTATION_TYPE.PROCEDURE) return procedure_name;
  return code === CONSULTATION_TYPE.INSTANT ? undefined : CONSULTATION_TYPE_LIST[code];
}

export function getSections(detail: ReceiptDetail, isAdded: boolean): ReceiptProcedureRow {
  const subTotal = Number(detail.subtotal_in_rupees ?? 0);
  const discPercent = Number(detail.discount_percent ?? 0);
  const code = Number(detail.consultation_type ?? Number.NaN);
  return {
    procedureName: (isAdded ? addedName(detail) : getConsultationType(detail)) || undefined,
    paymentMethod: saysOnline(detail.payment_method) ? PAID_ONLINE : PAY_AT_CLINIC,
    consultation_fee_in_rupees: detail.consultation_fee_in_rupees,
    convenience_fee_in_rupees: detail.convenience_fee_in_rupees,
    gst_in_rupees: detail.gst_in_rupees,
    refund_in_rupees: Number(detail.refund_in_rupees) || 0,
    discount_on_consultation_fee_in_rupees: roundMoney(
      Number(detail.discount_on_consultation_fee_in_rupees) || (subTotal * discPercent) / 100,
    ),
    discPercent,
    subTotal,
    oSubTotal: subTotal,
    total_fee_in_rupees: detail.total_fee_in_rupees ?? 0,
    cgstPercent: detail.cgst_percent,
    igstPercent: detail.igst_percent,
    sgstPercent: detail.sgst_percent,
    final_amount_in_rupees: Number(
      detail.final_amount_in_rupees ?? detail.total_fee_in_rupees ?? 0,
    ),
    procedure_id: detail.procedure_id,
    consultation_type: Number.isNaN(code) ? null : code,
    check_in_id: detail.check_in_id ?? null,
    inclinic_payment_mode: detail.inclinic_payment_mode,
    inclinic_payment_reference: detail.inclinic_payment_reference,
    partial_amount: detail.partial_amount || 0,
    is_deleted: detail.is_deleted === true,
    consultation_name: detail.consultation_name,
  };
}

function bookedRow(detail: ReceiptDetail): ReceiptProcedureRow {
  const { consultation_type: _word, ...fields } = detail;
  const derived = getSections(detail, false);
  const advance = [detail.partial_amount, detail.convenience_fee_in_rupees, detail.gst_in_rupees];
  const finalPaidFee =
    roundMoney(detail.partial_amount) === 0
      ? roundMoney(derived.final_amount_in_rupees)
      : sumOf(advance, (amount) => amount);
  return { ...fields, finalPaidFee, ...derived };
}

/** What the two receipt replies carry. */
export interface ReceiptReply {
  appointment_details?: ReceiptDetail[];
  original_appointment_details?: ReceiptDetail[];
  additional_procedure_details?: ReceiptDetail[] | null;
  appointment_payment_transaction_id?: string | null;
  inclinic_payment_mode?: string | null;
  inclinic_payment_reference?: string | null;
}

/** What was done, for how much. */
export const lineName = (row: ReceiptProcedureRow): string =>
  [
    row.procedure_id ?? '',
    row.consultation_type ?? '',
    roundMoney(row.consultation_fee_in_rupees),
  ].join();

/** All that is billed with a line; it begins with its name. */
export const lineWords = (row: ReceiptProcedureRow): string =>
  [
    lineName(row),
    roundMoney(row.discount_on_consultation_fee_in_rupees),
    roundMoney(row.refund_in_rupees),
    row.is_deleted === true,
    saysOnline(row.paymentMethod),
  ].join();

const modeOf = (mode: string) => (!mode || /by /i.test(mode) ? mode : `By ${mode}`);

/** Throws for a reply without a booked line, or with a fee that is missing or no number. */
export function readInvoice(reply: ReceiptReply, isEdit: boolean, openingId: string): Invoice {
  const booked = (isEdit ? reply.original_appointment_details : reply.appointment_details) ?? [];
  const added = (isEdit && reply.additional_procedure_details) || [];
  const bookedRows = booked.map(bookedRow);
  const rows = [...bookedRows, ...added.map((detail) => getSections(detail, true))].map((row) => ({
    ...row,
    known: [lineWords(row)],
  }));
  const hasFee = (detail: ReceiptDetail) =>
    (detail.total_fee_in_rupees ?? detail.final_amount_in_rupees ?? null) !== null;
  if (
    booked.length === 0 ||
    !booked.every(hasFee) ||
    Number.isNaN(sumOf(rows, ({ subTotal }) => subTotal))
  ) {
    throw new Error('The receipt has no readable lines');
  }
  const total = (field: keyof ReceiptDetail, details = booked) =>
    sumOf(details, (detail) => roundMoney(Number(detail[field] ?? 0)));
  const online = booked.filter(({ payment_method }) => saysOnline(payment_method));
  const partial_amount = total('partial_amount');
  return {
    isEdit,
    openingId,
    header: {
      ...booked[0],
      partial_amount,
      convenience_fee_in_rupees: total('convenience_fee_in_rupees'),
      gst_in_rupees: total('gst_in_rupees'),
      discount_on_consultation_fee_in_rupees: total(
        'discount_on_consultation_fee_in_rupees',
        online,
      ),
      consultation_fee_in_rupees: total('consultation_fee_in_rupees', online),
    },
    rows,
    bookedCount: booked.length,
    initialPaidFee: sumOf(bookedRows, (row) =>
      saysOnline(row.paymentMethod) ? row.finalPaidFee : 0,
    ),
    isPartial: partial_amount > 0,
    payments: [newPayment(1)],
    transactionId: isEdit ? (reply.appointment_payment_transaction_id ?? '') : '',
    paymentMode: isEdit ? modeOf(reply.inclinic_payment_mode ?? '') : 'By Cash',
    paymentReference: isEdit ? (reply.inclinic_payment_reference ?? '') : '',
  };
}

/** What the editor hands back: a new row at -1, else the changes of the row at that position. */
export function withRow(invoice: Invoice, row: ReceiptProcedureRow, index: number): Invoice {
  if (index < 0) {
    const longer = { ...invoice, rows: [...invoice.rows, row] };
    return invoice.payments.length === 0 ? addPayment(longer) : longer;
  }
  const rows = invoice.rows.map((each, at) => (at === index ? { ...each, ...row } : each));
  return { ...invoice, rows };
}

/** A row that is stored stays, as cancelled. Where all is paid online, no payment is left to enter. */
export function withoutRow(invoice: Invoice, index: number): Invoice {
  const rows = invoice.rows.flatMap((row, at) => {
    if (at !== index) return row;
    return row.check_in_id ? { ...row, is_deleted: true } : [];
  });
  const isSettled =
    !invoice.isPartial &&
    rows.length === 1 &&
    rows[0].paymentMethod === PAID_ONLINE &&
    !invoice.payments[0]?.isDisabled;
  return { ...invoice, rows, payments: isSettled ? [] : invoice.payments };
}
