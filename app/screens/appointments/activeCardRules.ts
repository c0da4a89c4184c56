import { getConsultationType, kindWithLabel } from '@/core/records/consultationLabels';
import { camalize } from '@/core/text';
import { getDayOfWeek, getTime } from '@/core/time/times';
import type { AppointmentRecord } from '@/services/parsers';

/** What the doctor wants to do with the consultation that is running or coming up. */
export type CallKind = 'video' | 'audio' | 'rejoin' | 'endcall';

const minutesOfDay = (time = '') => {
  const [hours, minutes, seconds = 0] = time.split(/[:+]/).map(Number);
  return hours * 60 + minutes + seconds / 60;
};

/** For example "Today, 10:00 AM - 10:15 AM", and "15 Min". A slot may end after midnight. */
export function activeCardTimes(
  { appointment_start_date_time = '', start_time, end_time }: Partial<AppointmentRecord>,
  now: Date,
): { line: string; duration: string } {
  const day = getDayOfWeek(appointment_start_date_time, now) ?? '';
  const length = minutesOfDay(end_time) - minutesOfDay(start_time);
  const minutes = Math.floor(length < 0 ? length + 24 * 60 : length);
  return {
    line: `${day}, ${getTime(start_time)} - ${getTime(end_time)}`,
    duration: Number.isNaN(minutes) ? '' : `${minutes} Min`,
  };
}

export const activeCardKind = (appointment: Partial<AppointmentRecord>): string =>
  camalize(kindWithLabel(appointment.appointment_type, getConsultationType(appointment)));
