/*
 * Files a PDF receipt for an appointment under a key made from the appointment's id, leaving the
 * PDF to be made when its `content` is called.
 */
import type { Appointment, Records } from './records';
import { textPdf } from './textPdf';
import { appointmentRecord, fullName, serviceName } from './views';

/** Puts the receipt into storage and returns its key. */
export function storeReceipt(records: Records, appointment: Appointment): string {
  const key = `receipts/${appointment.id}/receipt.pdf`;
  records.files.add({
    id: key,
    type: 'application/pdf',
    // Reads the appointment when called, not when filed, so payments recorded on it in between are
    // listed. A discount of zero gets no line.
    content: () => {
      const { payment, appointment_date, doctor_id } = appointment;
      return textPdf('Receipt', [
        `Patient: ${appointmentRecord(records, appointment).patient_name}`,
        `Doctor: ${fullName(records.doctors.get(doctor_id)!)}`,
        `${serviceName(records, appointment)}, ${appointment_date}`,
        '',
        `Fee: Rs. ${payment.fee}`,
        ...(payment.discount ? [`Discount: Rs. ${payment.discount}`] : []),
        ...payment.transactions.map(({ at, amount, mode }) => `${at}   ${mode}   Rs. ${amount}`),
      ]);
    },
  });
  return key;
}
