import { getFormattedDateLocalMMMDDYYYY } from '@/core/time/dates';
import { getTime, getTimeSlotFromDate, readServerDateTime } from '@/core/time/times';

/** "May 1, 2024 at 03:45 PM", of a day and a time of the practice. */
export function getDateTime(day: string | undefined, time: string | undefined, between: string) {
  return [day && getFormattedDateLocalMMMDDYYYY(day), getTime(time)].filter(Boolean).join(between);
}

/** The same of a moment that the backend gives in UTC. */
export function markedDateTime(utc: string, between: string): string {
  const moment = readServerDateTime(utc);
  if (Number.isNaN(moment.getTime())) return '';
  return getFormattedDateLocalMMMDDYYYY(moment) + between + getTimeSlotFromDate(moment);
}
