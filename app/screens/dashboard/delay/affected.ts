import { month_names_short } from '@/core/time/times';
import type { HalfDay } from '@/core/time/typedTime';
import { twelveHours } from './delayTimes';

/** An appointment that a delay moves or cancels. */
export interface AffectedAppointment {
  appointment_id?: string;
  appointment_date: string;
  original_start_time: string;
  suggested_start_time: string;
  suggested_end_time: string;
  suggested_status: string;
  patient_name: string;
  phone_no: string;
}

export interface ReviewedAppointment extends AffectedAppointment {
  oldStartHr: string;
  oldStartMin: string;
  oldStartAMPM: HalfDay;
  newStartHr: string;
  newStartMin: string;
  newStartAMPM: HalfDay;
  date: string;
  shortMonth: string;
  year: string;
}

/** The appointment with what the review shows of it. */
export function forReview(appointment: AffectedAppointment): ReviewedAppointment {
  const [oldStartHr, oldStartMin, oldStartAMPM] = twelveHours(appointment.original_start_time);
  const [newStartHr, newStartMin, newStartAMPM] = twelveHours(appointment.suggested_start_time);
  const [year, month, date] = appointment.appointment_date.split('-');
  return {
    ...appointment,
    oldStartHr,
    oldStartMin,
    oldStartAMPM,
    newStartHr,
    newStartMin,
    newStartAMPM,
    date,
    shortMonth: month_names_short[Number(month) - 1],
    year,
    phone_no: (appointment.phone_no ?? '').replace('+91', '+91-'),
  };
}

export const isCancelled = ({ suggested_status }: AffectedAppointment): boolean =>
  suggested_status?.toLowerCase() === 'cancel';

/** Until when the doctor would have to stay for nobody to be cancelled; nothing if nobody is. */
export function latestCancellationEnd(appointments: AffectedAppointment[]): string {
  const ends = appointments
    .filter(isCancelled)
    .map(({ suggested_end_time }) => suggested_end_time.slice(0, 5));
  const latest = ends.sort().at(-1);
  if (!latest || latest === '00:00') return '';
  const [hour, minute] = latest.split(':');
  if (Number(hour) > 12) return `${Number(hour) - 12}:${minute} PM`;
  if (hour === '12') return `12:${minute} PM`;
  return `${hour === '00' ? '12' : hour}:${minute} AM`;
}
