/**
 * Reads the backend's dates and times for the card model. A day can have a thousand appointments
 * with ten times each, so the digits are read in place.
 */

import { DAY, HOUR, INDIA_OFFSET, MINUTE } from '@/core/time/india';

function digits(text: string, start: number, length: number): number {
  let value = 0;
  for (let at = start; at < start + length; at++) {
    const digit = text.charCodeAt(at) - 48;
    if (!(digit >= 0 && digit <= 9)) return Number.NaN;
    value = value * 10 + digit;
  }
  return value;
}

export interface WrittenDate {
  year: number;
  /** From 0. */
  month: number;
  day: number;
  /** Days since 1970, to compare calendar dates. */
  dayNumber: number;
}

/** The calendar date as written at the start of a text; its parts are NaN when there is none. */
export function readDate(text = ''): WrittenDate {
  const year = digits(text, 0, 4);
  const month = digits(text, 5, 2) - 1;
  const day = digits(text, 8, 2);
  return { year, month, day, dayNumber: Date.UTC(year, month, day) / DAY };
}

/** What the text says after its seconds: milliseconds ahead of UTC. India's, if it says nothing. */
function readOffset(text: string, start: number): number {
  let at = start;
  while (at < text.length) {
    const sign = text[at];
    if (sign === 'Z') return 0;
    if (sign === '+' || sign === '-') {
      const ahead = digits(text, at + 1, 2) * HOUR + digits(text, at + 4, 2) * MINUTE;
      return sign === '+' ? ahead : -ahead;
    }
    at++;
  }
  return INDIA_OFFSET;
}

/**
 * Milliseconds since 1970 of a date and time, with one character between them. Without an offset
 * it is India time; NaN when it can't be read.
 */
export function readMoment(text: string | null | undefined): number {
  if (!text) return Number.NaN;
  const { year, month, day } = readDate(text);
  const hours = digits(text, 11, 2);
  const minutes = digits(text, 14, 2);
  const hasSeconds = text[16] === ':';
  const seconds = hasSeconds ? digits(text, 17, 2) : 0;
  const offset = readOffset(text, hasSeconds ? 19 : 16);
  return Date.UTC(year, month, day, hours, minutes, seconds) - offset;
}

/** The backend writes some India times with the offset of UTC. */
export const readIndiaMoment = (text: string): number =>
  readMoment(text.endsWith('+00:00') ? text.slice(0, -6) : text);
