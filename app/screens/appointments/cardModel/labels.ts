import { CONSULTATION_TYPE } from '@/core/constants';
import { MINUTE } from '@/core/time/india';
import { readMoment } from './moments';
import type { DayAppointment } from './types';

export const isInClinic = (record: DayAppointment) => record.appointment_consultation_type > 3;

const procedureNames: Record<number, string | undefined> = {
  [CONSULTATION_TYPE.TELECONSULT_REGULAR]: 'Tele-Consult Regular',
  [CONSULTATION_TYPE.TELECONSULT_FOLLOWUP]: 'Tele-Consult Follow-up',
  [CONSULTATION_TYPE.INSTANT]: 'Instant Consultation',
  [CONSULTATION_TYPE.INCLINIC_REGULAR]: 'In-Clinic Regular',
  [CONSULTATION_TYPE.INCLINIC_FOLLOWUP]: 'In-Clinic Follow-up',
};

/** The backend writes some India times with the offset of UTC. */
const readIndiaMoment = (text: string) =>
  readMoment(text.endsWith('+00:00') ? `${text.slice(0, -6)}+05:30` : text);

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

/** Whether and how the fee was paid. Before the end of a visit only a finished receipt is a payment. */
export function paymentLabel(
  status: string,
  inClinic: boolean,
  paidOnline: boolean,
  receiptIsFinal: boolean,
): string {
  if (paidOnline) return 'Paid Online';
  const isPaid = status === 'completed' || (status !== 'cancelled' && receiptIsFinal);
  return inClinic && isPaid ? 'Paid at Clinic' : 'Pay at Clinic';
}
