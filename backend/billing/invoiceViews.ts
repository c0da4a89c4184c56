import type { Request } from '../operation';
import type { AddedProcedure, Appointment, Charge } from '../records';
import { appointmentRecord } from '../views';
import { onlineCharges } from './invoices';
import { invoiceOf, paidOnline, rounded } from './money';

/** The lines of an invoice as replies show them. */

/** Who may not read a patient's number gets it masked. */
export function phoneFor({ records, caller }: Request, appointment: Appointment): string {
  const { phone_no, masked_patient_number } = appointmentRecord(records, appointment);
  return appointment.masking && caller.role === 'staff' ? masked_patient_number : phone_no;
}

/** Health care is free of tax; what the checkout charged counts in every sum. */
function amounts({ fee, discount, refund = 0 }: Charge, { convenience_fee = 0, gst = 0 } = {}) {
  const subtotal = rounded(fee + convenience_fee + gst);
  return {
    consultation_fee_in_rupees: fee,
    convenience_fee_in_rupees: convenience_fee,
    gst_in_rupees: gst,
    subtotal_in_rupees: subtotal,
    discount_percent: fee && rounded((discount / fee) * 100),
    discount_on_consultation_fee_in_rupees: discount,
    total_fee_in_rupees: rounded(subtotal - discount),
    refund_in_rupees: refund,
    final_amount_in_rupees: rounded(subtotal - discount - refund),
    cgst_percent: 0,
    igst_percent: 0,
    sgst_percent: 0,
  };
}

export function bookedDetails(request: Request, visits: Appointment[]) {
  const { version } = invoiceOf(request.records, visits[0]);
  const isAdvance = visits.some(({ payment }) => payment.is_partial);
  return visits.map((visit) => {
    const shown = appointmentRecord(request.records, visit);
    const online = paidOnline(visit);
    return {
      appointment_id: visit.id,
      patient_name: shown.patient_name,
      formatted_uhid: shown.formatted_uhid,
      phone_no: phoneFor(request, visit),
      appointment_date: visit.appointment_date,
      appointment_start_time: visit.start_time,
      payment_method: online > 0 ? 'Online' : 'Cash',
      appointment_type: shown.appointment_type,
      consultation_type: shown.consultation_type,
      consultation_name: shown.all_procedure_name,
      procedure_id: visit.procedure_id,
      procedure_name: shown.procedure_name,
      ...amounts(visit.payment, onlineCharges(request.records, visit)),
      partial_amount: isAdvance ? online : 0,
      is_deleted: false,
      // It comes back with the line, and tells whether the whole copy is still true.
      invoice_version: version,
    };
  });
}

export const addedDetail = (added: AddedProcedure) => ({
  check_in_id: added.id,
  payment_method: 'Cash',
  consultation_type: added.consultation_type,
  consultation_name: added.name,
  procedure_id: added.procedure_id,
  procedure_name: added.procedure_id ? added.name : '',
  ...amounts(added),
  ...(added.is_deleted && { final_amount_in_rupees: 0 }),
  partial_amount: 0,
  is_deleted: added.is_deleted,
});
