import { DAY, HOUR, INDIA_OFFSET, MINUTE } from '@/core/time/india';
import { readDate, readIndiaMoment, readMoment } from './moments';

/** 23:59:59 India time of the day that the text names. */
const endOfIndiaDay = (text: string) => (readDate(text).dayNumber + 1) * DAY - INDIA_OFFSET - 1000;

/**
 * How long a patient waited, or is waiting, in milliseconds: from the scheduled time or a later
 * check-in to the start of the consultation, or to now, at most to the end of the day.
 */
export function getWaitingTime(
  scheduledStart: string,
  checkedInAt: string | undefined,
  consultationStartedAt: string | undefined,
  now: number,
): number {
  const scheduled = readIndiaMoment(scheduledStart);
  const checkedIn = readMoment(checkedInAt);
  const started = readMoment(consultationStartedAt);
  if (scheduled >= started) return 0;
  if (checkedIn <= now && now <= scheduled) return 0;
  const from = Math.max(checkedIn, scheduled);
  const to = consultationStartedAt ? started : Math.min(now, endOfIndiaDay(scheduledStart));
  return Math.max(to - from, 0) || 0;
}

/** For example 1 Hr 5 Mins, or 42 Mins. */
export function waitingText(milliseconds: number): string {
  const hours = Math.floor(milliseconds / HOUR);
  const minutes = Math.floor((milliseconds % HOUR) / MINUTE);
  return `${hours > 0 ? `${hours} Hr ` : ''}${minutes} Mins`;
}
