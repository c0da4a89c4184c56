import { addDays, daysBetween } from '@/core/time/india';

/** The LMP is held as whole days since that day's midnight at the practice. Days are YYYY-MM-DD. */
export const lmpOfDay = (day: string, today: string): string => String(daysBetween(day, today));

/** "" where the count names no day that a calendar could show. */
export const dayOfLmp = (lmp: string, today: string): string =>
  /^\d{1,5}$/.test(lmp) ? addDays(today, -Number(lmp)) : '';

export const lmpText = (lmp: string): string => (lmp === '' ? '' : `${lmp} Days`);
