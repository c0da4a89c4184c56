import { isValidDate, isValidDOB } from '@/core/time/ages';
import { yearFirst } from '@/core/time/dates';
import { practiceDay } from '@/core/time/india';
import { getAge } from '@/services/parsers';

/** A date of birth as it is typed and shown, DD/MM/YYYY. */

export const INVALID_DATE = 'Please choose a valid date of birth';
export const MINOR = 'Only a caregiver can book an appointment on behalf of the minor 10';
const WHOLE = /^\d\d\/\d\d\/\d{4}$/;

/** A real date before today. One from an account may be today's. */
export function isBirthDate(dob: string, isPrefilled: boolean, now: Date): boolean {
  if (!WHOLE.test(dob)) return false;
  if (isPrefilled) return isValidDOB(dob, now);
  return isValidDate(dob, now) && yearFirst(dob) < practiceDay(now);
}

export const isMinor = (dob: string, now: Date): boolean => getAge(dob.split('/'), now) < 18;

/** What is said while typing: nothing until the date is whole. */
export function remarkOn(dob: string, now: Date): string | undefined {
  if (dob.length < 10) return undefined;
  if (!isBirthDate(dob, false, now)) return INVALID_DATE;
  return isMinor(dob, now) ? MINOR : undefined;
}
