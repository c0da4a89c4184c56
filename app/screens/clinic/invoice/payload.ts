import type { UserRecord } from '@/core/session/userData';
import { amountsOf } from './amounts';
import type { Invoice, InvoiceParams, RaiseInvoicePayload, ReceiptProcedureRow } from './records';

export const doctorIdOf = (params: { doctorId?: string }, user: UserRecord): string =>
  params.doctorId || user.user_id || '';

const addedRecord = (row: ReceiptProcedureRow) => ({
  cgst_percent: row.cgstPercent ?? 0,
  consultation_fee_in_rupees: row.consultation_fee_in_rupees,
  consultation_name: row.consultation_name,
  consultation_type: row.consultation_type ?? undefined,
  convenience_fee_in_rupees: row.convenience_fee_in_rupees ?? 0,
  discount_on_consultation_fee_in_rupees: row.discount_on_consultation_fee_in_rupees ?? 0,
  discount_percent: row.discPercent ?? 0,
  fee_in_rupees: row.consultation_fee_in_rupees,
  final_amount_in_rupees: row.is_deleted ? 0 : Number(row.final_amount_in_rupees ?? 0),
  gst_in_rupees: row.gst_in_rupees,
  igst_percent: row.igstPercent ?? 0,
  inputValue: row.is_deleted ? 0 : (row.discPercent ?? 0),
  is_deleted: row.is_deleted ?? false,
  procedure_id: row.procedure_id,
  procedure_name: row.procedure_name ?? row.procedureName ?? '',
  refund_in_rupees: row.refund_in_rupees,
  sgst_percent: row.sgstPercent ?? 0,
  subtotal_in_rupees: row.subTotal ?? 0,
  total_fee_in_rupees: row.total_fee_in_rupees ?? 0,
  check_in_id: row.check_in_id ?? '',
  inclinic_payment_mode: row.inclinic_payment_mode,
  inclinic_payment_reference: row.inclinic_payment_reference,
  partial_amount: row.partial_amount || 0,
});

/** `shownPending` is what the screen showed at the press: never is more than that left open. */
export function invoicePayload(
  invoice: Invoice,
  params: InvoiceParams,
  user: UserRecord,
  shownPending: number,
): RaiseInvoicePayload {
  const { rows, bookedCount } = invoice;
  const doctor_id = doctorIdOf(params, user);
  const booked = rows
    .slice(0, bookedCount)
    .map(({ known: _, ...row }) => [
      row.appointment_id,
      { ...row, refund_in_rupees: Number(row.refund_in_rupees) },
    ]);
  return {
    doctor_id,
    appointment_id: params.appointmentId,
    staff_id: user.staff_id ?? null,
    appointment_payment_transaction_id: invoice.transactionId,
    user_id: user.user_id || doctor_id,
    order_id: params.orderId,
    clinic_id: params.clinicId,
    pending_amount: Math.max(0, Math.min(amountsOf(invoice).pending, shownPending)),
    original_appointment_details: Object.fromEntries(booked),
    additional_procedure_details: rows.slice(bookedCount).map(addedRecord),
    inclinic_payment_mode: invoice.paymentMode.replace('By ', ''),
    inclinic_payment_reference: invoice.paymentReference,
  };
}
