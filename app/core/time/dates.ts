import {
  type DateValue,
  daysBetween,
  daysLater,
  indiaMoment,
  indiaTime,
  practiceDay,
} from './india';
import { getTime, month_names_full, month_names_short, twoDigits } from './times';

type Text = string | null | undefined;

const isDate = (value: unknown): value is Date =>
  value instanceof Date && !Number.isNaN(value.getTime());

/** YYYY-MM-DD of the date's day in India; of today without a date. */
export function dateFormat(date?: DateValue | object | null, now = new Date()): string {
  const isValue = date instanceof Date || typeof date === 'number' || typeof date === 'string';
  return practiceDay(isValue && date !== '' ? date : now);
}

export function getFormattedDateYYYY_MM_DD(now = new Date()): string {
  return practiceDay(now);
}

/** YYYY-MM-DD of the value's day in India. */
export function getFormattedDateForFollowupPrescription(
  value: DateValue | null | undefined,
  _isDate?: boolean,
): string {
  return value ? practiceDay(value) : '';
}

/** DD/MM/YYYY of the value's day in India. */
export function stdFormatDate(value: DateValue | null | undefined): string | false {
  if (!value) return false;
  const { year, month, day } = indiaTime(value);
  return `${twoDigits(day)}/${twoDigits(month + 1)}/${year}`;
}

/** YYYY-MM-DD as DD Mon YYYY. */
export function getFormattedDateFromDateStr(text: string): string {
  const [year, month, date] = text.split('-');
  return `${date} ${month_names_short[Number(month) - 1]} ${year}`;
}

/** Year-first to day-first, and back. */
export function getFormattedDateFromDDMMYY(text: Text): string {
  return text ? text.split('-').reverse().join('-') : '';
}

/** YYYY-MM-DD as MM/DD/YYYY. */
export function getFormattedDateFromMMDDYYYY(text: string): string {
  const [year, month, date] = text.split('-');
  return `${month}/${date}/${year}`;
}

/** Year, month and day as written before the time. */
function writtenDate(text: string): [year: string, month: number, day: string] {
  const written = text.replaceAll('"', '').split(/[ T]/)[0];
  const [year, month, date] = written.split(written.includes('-') ? '-' : '/');
  return [year, Number(month) - 1, date];
}

/** Mon DD, YYYY of a date or date-time text, without conversion. */
export function getFormattedDateLocal(text: Text): string {
  if (!text) return '';
  const [year, month, date] = writtenDate(text);
  return `${month_names_short[month]} ${date}, ${year}`;
}

/** DD Month, YYYY of a date or date-time text, without conversion. */
export function getFormattedDateFullMonthYear(text: Text): string {
  if (!text) return '';
  const [year, month, date] = writtenDate(text);
  return `${date} ${month_names_full[month]}, ${year}`;
}

/** Mon D, YYYY */
export function getFormattedDateLocalMMMDDYYYY(value: DateValue): string {
  const { year, month, day } = indiaTime(value);
  return `${month_names_short[month]} ${day}, ${year}`;
}

/** D Mon, YYYY */
export function getFormattedDateLocalDDMMMYYYY(value: DateValue, ..._unused: unknown[]): string {
  const { year, month, day } = indiaTime(value);
  return `${day} ${month_names_short[month]}, ${year}`;
}

/** Mon DD, YYYY */
export function getmonthDateYY(date: unknown): string | undefined {
  if (!date) return '';
  if (!isDate(date)) return undefined;
  const { year, month, day } = indiaTime(date);
  return `${month_names_short[month]} ${twoDigits(day)}, ${year}`;
}

/** DD Mon, YYYY, or without the comma. */
export function getFormattedDateForBookAppointment(
  date: unknown,
  noComma?: boolean,
): string | undefined {
  if (!isDate(date)) return undefined;
  const { year, month, day } = indiaTime(date);
  return `${twoDigits(day)} ${month_names_short[month]}${noComma ? '' : ','} ${year}`;
}

/** D Mon YYYY */
export function getDDMMYYY(value: DateValue | null | undefined): string {
  if (!value) return '';
  const { year, month, day } = indiaTime(value);
  return `${day} ${month_names_short[month]} ${year}`;
}

function ordinal(date: number): string {
  const isTeen = date > 10 && date < 14;
  return `${date}${(!isTeen && ['', 'st', 'nd', 'rd'][date % 10]) || 'th'}`;
}

/** For example 21st March 2024. */
export function getDateFormattedDDthMMMYYYY(text: string): string {
  const { year, month, day } = indiaTime(text);
  return `${ordinal(day)} ${month_names_full[month]} ${year}`;
}

/** HH:mm of a server date-time, as written. */
export function splitTimeFromDateTimeStr(text: string): string {
  return (text.split(/[ T]/)[1] ?? '').split(':').slice(0, 2).join(':');
}

/** The date and the time of a server date-time, as written; dashes when there is none. */
export function dateTimeFromDateTimeStr(text: Text): [date: string, time: string] {
  const [date, time] = text?.trim().split(/[ T]/) ?? [];
  return date ? [getFormattedDateLocal(date), getTime(time)] : ['-', '-'];
}

/** That calendar day at the current time of day. */
const dayAtThisTime = (year: number, month: number, date: number, now: Date) =>
  daysLater(now, daysBetween(now, indiaMoment(year, month, date)));

/** YYYY-MM-DD as that day at the current time of day. */
export function getDateObjFromDateString(text: Text, now = new Date()): Date | '' {
  if (!text) return '';
  const [year, month, date] = text.split('-').map((part) => Number.parseInt(part, 10));
  return dayAtThisTime(year, month - 1, date, now);
}

/** DD/Mon/YYYY as that day at the current time of day. */
export function getDateObjFromDateStr(text: Text, now = new Date()): Date | '' {
  if (!text) return '';
  const [date, month, year] = text.split('/');
  return dayAtThisTime(Number(year), month_names_short.indexOf(month), Number(date), now);
}

/** Milliseconds since 1970 of a server date-time's date, hour and minute, read as UTC. */
export function convertDateToTimeStamp(text: string): number {
  const [date, time = ''] = text.split('+')[0].split(/[ T]/);
  const [year, month, dayOfMonth] = date.split('-').map(Number);
  const [hours, minutes] = time.split(':').map(Number);
  return Date.UTC(year, month - 1, dayOfMonth, hours, minutes);
}

/** YYYY-MM-DD as DD/MM/YYYY. */
export const dayFirst = (day: string): string => day.split('-').reverse().join('/');

/** DD/MM/YYYY as YYYY-MM-DD. */
export const yearFirst = (day: string): string => day.split('/').reverse().join('-');
