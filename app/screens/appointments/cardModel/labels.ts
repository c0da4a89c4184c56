import { CONSULTATION_TYPE } from '@/core/constants';
import { parseBoolean } from '@/core/text';
import { MINUTE } from '@/core/time/india';
import { readIndiaMoment } from './moments';
import type { DayAppointment } from './types';

export const isInClinic = (record: DayAppointment) => record.appointment_consultation_type > 3;

const procedureNames: Record<number, string | undefined> = {
  [CONSULTATION_TYPE.TELECONSULT_REGULAR]: 'Tele-Consult Regular',
  [CONSULTATION_TYPE.TELECONSULT_FOLLOWUP]: 'Tele-Consult Follow-up',
  [CONSULTATION_TYPE.INSTANT]: 'Instant Consultation',
  [CONSULTATION_TYPE.INCLINIC_REGULAR]: 'In-Clinic Regular',
  [CONSULTATION_TYPE.INCLINIC_FOLLOWUP]: 'In-Clinic Follow-up',
};

function lengthInMinutes(record: DayAppointment): number {
  const { appointment_date: date, appointment_consultation_type: code } = record;
  const start =
    code <= CONSULTATION_TYPE.INSTANT
      ? (record.appointment_date_and_time ?? '')
      : `${date} ${record.appointment_start_time}`;
  const end = `${date} ${record.appointment_end_time}`;
  return Math.trunc(Math.abs(readIndiaMoment(end) - readIndiaMoment(start)) / MINUTE);
}

/** Kind and name of the consultation, the name followed by its length. */
export function consultationLabel(record: DayAppointment, withoutLength: boolean) {
  const code = record.appointment_consultation_type;
  const name = procedureNames[code] ?? record.procedure_name ?? '';
  const length = code === CONSULTATION_TYPE.INSTANT ? 15 : lengthInMinutes(record);
  return {
    consultation_type: code <= CONSULTATION_TYPE.INSTANT ? 'Online' : 'In-Clinic',
    procedure_name: withoutLength || Number.isNaN(length) ? name : `${name} (${length} Mins)`,
  };
}

export const hasRest = ({ pending_amount }: Partial<DayAppointment>): boolean =>
  Number(pending_amount) > 0;

/** Only a settled invoice is a payment at the clinic: many pay after the consultation, or in parts. */
export const isInvoiceSettled = (raisedAt: string | undefined, rest: unknown): boolean =>
  Boolean(raisedAt) && !(Number(rest) > 0);

export const isSettled = (record: Partial<DayAppointment>): boolean =>
  isInvoiceSettled(
    record.appointment_journey_time?.invoice_raised?.invoice_raised_time,
    record.pending_amount,
  ) && parseBoolean(record.receipt_finalized);

/** Whether and how the fee was paid. A rest is taken at the clinic, also of what was paid online. */
export function paymentLabel(record: DayAppointment, status: string, paidOnline: boolean): string {
  const isCancelled = status === 'cancelled';
  const hasOpenRest = isInClinic(record) && !isCancelled && hasRest(record);
  if (paidOnline && !hasOpenRest) return 'Paid Online';
  // Nothing is left to pay either for a visit that was cancelled before anybody had paid.
  const hasPaid = isSettled(record) && (!isCancelled || Boolean(record.last_transaction_time));
  return isInClinic(record) && hasPaid ? 'Paid at Clinic' : 'Pay at Clinic';
}
