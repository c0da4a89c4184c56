import { getFormattedDateLocal } from '@/core/time/dates';
import { HOUR } from '@/core/time/india';
import { getTimeDifferenceInMinutes, readServerDateTime } from '@/core/time/times';
import type { AppointmentRecord } from '@/services/parsers';

type Starting = Pick<AppointmentRecord, 'appointment_start_date_time'>;

export const CANCEL_HOURS = 6;
const NEAR_MINUTES = 5;

/** Two parts with a "." between them, as the rating card takes it. */
export function ratingText(last: { doctor_name?: string; appointment_date?: string }): string {
  const name = (last.doctor_name ?? '').replace('Dr', '');
  return `Doctor ${name}.Completed on ${getFormattedDateLocal(last.appointment_date)}`;
}

/** Whether a call is joined so long before or after its time that the patient is asked first. */
export function isFarFromStart(
  { appointment_start_date_time, start_time }: Starting & Pick<AppointmentRecord, 'start_time'>,
  now: Date,
): boolean {
  const minutes = getTimeDifferenceInMinutes(appointment_start_date_time, now, start_time);
  return Math.abs(Math.round(minutes)) > NEAR_MINUTES;
}

export const mayCancel = ({ appointment_start_date_time }: Starting, now: number): boolean =>
  readServerDateTime(appointment_start_date_time).getTime() - now >= CANCEL_HOURS * HOUR;
