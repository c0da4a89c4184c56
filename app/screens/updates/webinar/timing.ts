import { deviceTime, HOUR, INDIA_OFFSET, MINUTE } from '@/core/time/india';
import { getTimeLocal, month_names_short, readServerDateTime, twoDigits } from '@/core/time/times';

type Time = string | null | undefined;

/** The instant of a webinar's time, whose digits are India's wall clock; NaN without one. */
export const getMillisecondsFromDateStr = (text: Time): number =>
  readServerDateTime(text ?? '').getTime() - INDIA_OFFSET;

/** The details lead to the lobby from a quarter of an hour before the start. */
export const isLobbyNear = (left: number): boolean => left <= 15 * MINUTE;

/** The lobby leads into the meeting during the last five minutes, and from then on. */
export const isDoorOpen = (left: number): boolean => left < 5 * MINUTE;

/** Whole days from 24 hours on; under that, the clock that the caller writes. */
function SplitTime(left: number, clock: (h: string, m: string, s: string) => string): string {
  const hours = Math.floor(left / HOUR);
  const days = Math.floor(hours / 24);
  if (days > 0) return `${twoDigits(days)} ${days === 1 ? 'day' : 'days'}`;
  const minutes = Math.floor((left % HOUR) / MINUTE);
  const seconds = Math.floor((left % MINUTE) / 1000);
  return clock(twoDigits(hours), twoDigits(minutes), twoDigits(seconds));
}

export const cardCountdown = (left: number): string =>
  SplitTime(left, (h, m, s) => `${h}: ${m} : ${s}`);

export const lobbyCountdown = (left: number): string =>
  SplitTime(left, (h, m, s) => `${h} Hours: ${m} Minutes : ${s} Seconds`);

/** "Mar 05, 2024": the day on which it begins where the device is, like its times. */
export function startDay(start: Time): string {
  const { year, month, day } = deviceTime(getMillisecondsFromDateStr(start));
  return Number.isNaN(day) ? '' : `${month_names_short[month]} ${twoDigits(day)}, ${year}`;
}

/** In the device's own time. */
export const timeRange = (start: Time, end: Time): string =>
  `${getTimeLocal(start ?? '', true)} - ${getTimeLocal(end ?? '', true)}`;
