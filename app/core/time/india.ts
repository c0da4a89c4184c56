/**
 * The practice lives on India time, wherever the device is.
 *
 * There are two kinds of value:
 * - A moment: a `Date` or milliseconds, always the true instant, never shifted. `new Date()` and
 *   `Date.now()` are right everywhere, and moments compare with `<`. Where a `Date` stands for a day,
 *   it is any moment of that day in India.
 * - A day: the text YYYY-MM-DD. Days compare with `<` and `===`.
 *
 * | from                               | to                 |                                      |
 * |------------------------------------|--------------------|--------------------------------------|
 * | nothing                            | today              | `practiceToday()`                    |
 * | nothing, or a moment               | year ... seconds   | `indiaTime()`                        |
 * | year, month, day, hours ...        | a moment           | `indiaMoment`                        |
 * | a backend text with a true offset, | a moment           | `toMoment`                           |
 * |   or in India time without one     |                    |                                      |
 * | a backend text in UTC              | a moment           | `readServerDateTime` (times.ts)      |
 * | a day and "09:30 AM"               | a moment           | `getDateFromSlotTime` (slots.ts)     |
 * | a moment or a day                  | a day              | `practiceDay`, `addDays`             |
 * | a moment or a day                  | a moment           | `startOfDay`, `atTime`, `daysLater`  |
 * | two moments or days                | how far apart      | `daysBetween`, `isSameDay`           |
 *
 * The other files of this folder take and give the same values, and write India time. What a `Date`
 * itself says or does in the device's zone (`getHours`, `setDate`, `toDateString`, `new Date(y, m, d)`)
 * is refused by the linter. So nothing passes through that zone, nor falls into the hour that it
 * skips in spring. The few texts that are meant to follow the user's own watch ask `deviceTime`.
 */

/** A moment, a day, or another ISO-8601 text: whatever `toMoment` reads. */
export type DateValue = Date | number | string;

export const MINUTE = 60_000;
export const HOUR = 60 * MINUTE;
/** India has no summer time: every day is this long. */
export const DAY = 24 * HOUR;
/** India is 5 h 30 min ahead of UTC. */
export const INDIA_OFFSET = 330 * MINUTE;

/** What a calendar and a clock on the wall show. All NaN for what is no moment. */
export interface WallTime {
  year: number;
  /** From 0, as the tables of names count. */
  month: number;
  day: number;
  /** Sunday 0 to Saturday 6. */
  weekday: number;
  hours: number;
  minutes: number;
  seconds: number;
}

const ISO_TEXT =
  /^(\d{4}-\d\d-\d\d)(?:[T ](\d\d:\d\d)(?:(:\d\d)(?:\.(\d+))?)?(?:(Z)|([+-]\d\d):?(\d\d)?)?)?$/;

/**
 * A time without an offset is India time; a day alone is its UTC midnight, 05:30 of that day in India.
 * Any other text than ISO-8601 (a blank may stand for the "T") is an invalid date, in a browser as on
 * a phone.
 */
export function toMoment(value: DateValue): Date {
  if (typeof value !== 'string') return new Date(value);
  const [, day, time, seconds = ':00', fraction = '', utc, ahead, aheadMinutes = '00'] =
    ISO_TEXT.exec(value.trim()) ?? [];
  if (!time) return new Date(day ?? Number.NaN);
  const offset = utc ?? (ahead ? `${ahead}:${aheadMinutes}` : '+05:30');
  return new Date(`${day}T${time}${seconds}.${fraction.padEnd(3, '0').slice(0, 3)}${offset}`);
}

const msOf = (value: DateValue) => Number(typeof value === 'string' ? toMoment(value) : value);

function wallTime(ms: number, offset: number): WallTime {
  const wall = new Date(ms + offset);
  return {
    year: wall.getUTCFullYear(),
    month: wall.getUTCMonth(),
    day: wall.getUTCDate(),
    weekday: wall.getUTCDay(),
    hours: wall.getUTCHours(),
    minutes: wall.getUTCMinutes(),
    seconds: wall.getUTCSeconds(),
  };
}

/** The practice's calendar and clock at a moment; now without one. */
export const indiaTime = (value: DateValue = Date.now()): WallTime =>
  wallTime(msOf(value), INDIA_OFFSET);

/** The user's own calendar and clock. Only to be shown: never compared, never sent. */
export function deviceTime(value: DateValue = Date.now()): WallTime {
  const moment = toMoment(value);
  return wallTime(moment.getTime(), -moment.getTimezoneOffset() * MINUTE);
}

/** When India's clocks show this. The month counts from 0; a part beyond its end rolls over. */
export const indiaMoment = (
  year: number,
  month: number,
  day: number,
  hours = 0,
  minutes = 0,
  seconds = 0,
): Date => new Date(Date.UTC(year, month, day, hours, minutes, seconds) - INDIA_OFFSET);

/** Days since 1970 in India. */
export const dayNumber = (value: DateValue): number =>
  Math.floor((msOf(value) + INDIA_OFFSET) / DAY);

/** YYYY-MM-DD in India; "" for what is no moment. */
export function practiceDay(value: DateValue): string {
  const day = dayNumber(value);
  return Number.isNaN(day) ? '' : new Date(day * DAY).toISOString().slice(0, 10);
}

export const practiceToday = (): string => practiceDay(Date.now());

export const startOfDay = (value: DateValue): Date =>
  new Date(dayNumber(value) * DAY - INDIA_OFFSET);

/** That time of day on the value's day. */
export const atTime = (value: DateValue, hours: number, minutes: number, seconds = 0): Date =>
  new Date(startOfDay(value).getTime() + hours * HOUR + minutes * MINUTE + seconds * 1000);

/** That many days later, at the same time of day. */
export const daysLater = (value: DateValue, days: number): Date =>
  new Date(msOf(value) + days * DAY);

/** YYYY-MM-DD of that many days later. */
export const addDays = (value: DateValue, days: number): string =>
  practiceDay(daysLater(value, days));

/** Calendar days; negative when the second is the earlier one. */
export const daysBetween = (from: DateValue, to: DateValue): number =>
  dayNumber(to) - dayNumber(from);

export const isSameDay = (one: DateValue, other: DateValue): boolean =>
  daysBetween(one, other) === 0;

/** The days of a month that counts from 0. */
export const daysInMonth = (year: number, month: number): number =>
  indiaTime(indiaMoment(year, month + 1, 0)).day;
