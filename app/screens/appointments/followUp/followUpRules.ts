import {
  getDateObjFromDateString,
  getFormattedDateLocalMMMDDYYYY,
  getmonthDateYY,
} from '@/core/time/dates';
import { toMoment } from '@/core/time/india';
import { getTimeSlotFromDate } from '@/core/time/times';

/** Today and the 179 days after it can be chosen. */
export const LAST_DAY = 179;

/** "2026-03-05" as "Mar 05, 2026". */
export const dayText = (day: string) => getmonthDateYY(getDateObjFromDateString(day)) ?? '';

/** "2026-03-05T09:30:00" as "Mar 5, 2026 at 09:30 AM". */
export function appointmentText(dateTime: string): string {
  const moment = toMoment(dateTime);
  if (Number.isNaN(moment.getTime())) return '';
  return `${getFormattedDateLocalMMMDDYYYY(moment)} at ${getTimeSlotFromDate(moment)}`;
}
