import {
  getAgeStr,
  getFullAge,
  parseAgeToMonthNumber,
  parseAgeToYearNumber,
} from '@/core/time/ages';
import { toMoment } from '@/core/time/india';
import type { VisitRow } from './types';

export type Aged = Pick<VisitRow, 'patient_age' | 'patient_dob' | 'appointment_date'>;

/** In whole years, 0 says nothing of a baby. */
const hasAge = ({ patient_age }: Aged) => Number(patient_age ?? 0) !== 0;
export const tellsAge = (one: Aged): boolean => hasAge(one) || Boolean(one.patient_dob);
const isYears = (age: unknown) => Number(age) >= 0;

/** An age is counted to the day of its visit; to now where there is none. */
function dayOfVisit({ appointment_date }: Aged, now: Date): Date {
  const day = toMoment(appointment_date ?? '');
  return Number.isNaN(day.getTime()) ? now : day;
}

function ageIn(parse: typeof parseAgeToYearNumber, one: Aged, now: Date): number | undefined {
  if (!tellsAge(one)) return undefined;
  const age = Number(
    hasAge(one) ? parse(one.patient_age) : parse(one.patient_dob, true, dayOfVisit(one, now)),
  );
  return Number.isNaN(age) ? undefined : age;
}

export const yearsOf = (one: Aged, now: Date) => ageIn(parseAgeToYearNumber, one, now);

export const monthsOf = (one: Aged, now: Date) =>
  hasAge(one) && isYears(one.patient_age)
    ? Number(one.patient_age) * 12
    : ageIn(parseAgeToMonthNumber, one, now);

export const isOlderThanTwo = (one: Aged, now: Date): boolean => (yearsOf(one, now) ?? 0) > 2;

/** Day, month and year of a date that has its year or its day first. */
function dateParts(date: string): string[] {
  const parts = date.slice(0, 10).split(/[-/]/);
  return parts[0].length === 4 ? parts.reverse() : parts;
}

/** A calendar day in the device's way of writing one; nothing for a text that is no day. */
export function localDay(date: string): string {
  const [day, month, year] = dateParts(date).map(Number);
  const time = Date.UTC(year, month - 1, day);
  return Number.isNaN(time)
    ? ''
    : new Intl.DateTimeFormat(undefined, { timeZone: 'UTC' }).format(time);
}

/** "02 years 03 months 15 days" on a day. */
export function dob(birthDate: string | null | undefined, on: Date): string {
  if (!birthDate) return '';
  const age = getFullAge(dateParts(birthDate).join('/'), true, false, on);
  return age.years && getAgeStr(age);
}

/** The birth date from the first record that knows it; where none does, the age in years. */
export function birthText(records: Aged[]): string {
  const birthDate = records.find(({ patient_dob }) => patient_dob)?.patient_dob;
  if (birthDate) return localDay(birthDate);
  const years = parseAgeToYearNumber(records.find(hasAge)?.patient_age);
  return Number.isNaN(years) ? '' : String(years);
}

/** The short form of a long age text: "2 Y 3 M", "4 Y", "5 M", "12 D". */
export function getDobFromString(longText: string): string {
  const found = /^\s*(\d+)\s*years\s*(\d+)\s*months\s*(\d+)\s*days/.exec(longText);
  if (!found) return '';
  const [years, wholeMonths, days] = found.slice(1).map(Number);
  const months = wholeMonths + (days >= 30 ? 1 : 0);
  if (years === 0 && wholeMonths === 0) return days === 30 ? '1 M' : `${days} D`;
  if (years === 0) return months >= 12 ? '1 Y' : `${months} M`;
  const [allYears, rest] = months >= 12 ? [years + 1, months - 12] : [years, months];
  return rest ? `${allYears} Y ${rest} M` : `${allYears} Y`;
}

/** The short age text of a visit. */
export function getPateintAge(visit: Aged, now: Date): string {
  if (!hasAge(visit)) return getDobFromString(dob(visit.patient_dob, dayOfVisit(visit, now)));
  const age = visit.patient_age;
  return isYears(age) ? `${Number(age)} Y` : getDobFromString(String(age));
}

/** Whether a short age text is one beside which a percentile is shown. */
export function isWithinCharts(shortText: string): boolean {
  const [number, unit] = shortText.split(' ');
  const limits: Record<string, number> = { Y: 18, M: 216, D: 29 };
  return Number(number) <= limits[unit];
}
