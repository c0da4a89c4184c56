/**
 * The records keep days ("2024-03-07"), times ("09:30:00") and moments ("2024-03-07 09:30:00") as
 * the clock on a wall in India shows them.
 */

const INDIA_MS = 5.5 * 3_600_000;
const DAY_MS = 86_400_000;

export const momentOf = (ms: number): string => isoText(ms + INDIA_MS);
export const dayOf = (ms: number): string => momentOf(ms).slice(0, 10);
export const msOf = (moment: string): number => Date.parse(`${moment.replace(' ', 'T')}+05:30`);

/** The same moment as a UTC text with its offset. */
export const utcText = (moment: string): string => `${isoText(msOf(moment))}+00:00`;

export const addDays = (day: string, days: number): string =>
  isoText(Date.parse(day) + days * DAY_MS).slice(0, 10);

export const addMinutes = (moment: string, minutes: number): string =>
  momentOf(msOf(moment) + minutes * 60_000);

export const daysBetween = (from: string, to: string): number =>
  Math.round((Date.parse(to) - Date.parse(from)) / DAY_MS);

/** 0 Sunday to 6 Saturday. */
export const weekdayOf = (day: string): number => new Date(day).getUTCDay();

function isoText(ms: number): string {
  return new Date(ms).toISOString().slice(0, 19).replace('T', ' ');
}
