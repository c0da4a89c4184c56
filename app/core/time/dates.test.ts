import {
  convertDateToTimeStamp,
  dateFormat,
  dateTimeFromDateTimeStr,
  getDateFormattedDDthMMMYYYY,
  getDateObjFromDateStr,
  getDateObjFromDateString,
  getDDMMYYY,
  getFormattedDateForBookAppointment,
  getFormattedDateForFollowupPrescription,
  getFormattedDateFromDateStr,
  getFormattedDateFromDDMMYY,
  getFormattedDateFromMMDDYYYY,
  getFormattedDateFullMonthYear,
  getFormattedDateLocal,
  getFormattedDateLocalDDMMMYYYY,
  getFormattedDateLocalMMMDDYYYY,
  getmonthDateYY,
  splitTimeFromDateTimeStr,
  stdFormatDate,
} from './dates';
import { addFiveThirty, getCalDateTime } from './times';

test('dates as texts, by their local day', () => {
  const date = new Date(2024, 0, 5, 1, 0); // still 4 January in UTC
  expect([
    dateFormat(date),
    getFormattedDateForFollowupPrescription(date, true),
    stdFormatDate(date),
    getFormattedDateLocalMMMDDYYYY(date),
    getFormattedDateLocalDDMMMYYYY(date),
    getmonthDateYY(date),
    getFormattedDateForBookAppointment(date),
    getFormattedDateForBookAppointment(date, true),
    getDDMMYYY(date),
  ]).toEqual([
    '2024-01-05',
    '2024-01-05',
    '05/01/2024',
    'Jan 5, 2024',
    '5 Jan, 2024',
    'Jan 05, 2024',
    '05 Jan, 2024',
    '05 Jan 2024',
    '5 Jan 2024',
  ]);
});

test('without a usable date', () => {
  const now = new Date(2024, 1, 29);
  expect([dateFormat(undefined, now), dateFormat({}, now)]).toEqual(['2024-02-29', '2024-02-29']);
  expect(getFormattedDateForFollowupPrescription('next week')).toBe('');
  expect([stdFormatDate(undefined), getDDMMYYY('')]).toEqual([false, '']);
  expect([getmonthDateYY(''), getmonthDateYY({}), getFormattedDateForBookAppointment({})]).toEqual([
    '',
    undefined,
    undefined,
  ]);
  expect([dateTimeFromDateTimeStr(' '), dateTimeFromDateTimeStr(undefined)]).toEqual([
    ['-', '-'],
    ['-', '-'],
  ]);
  expect([getFormattedDateLocal(''), getFormattedDateFullMonthYear(null)]).toEqual(['', '']);
});

test('date texts as other texts, without conversion', () => {
  expect([
    getFormattedDateFromDateStr('2024-01-05'),
    getFormattedDateFromDDMMYY('2024-01-05'),
    getFormattedDateFromMMDDYYYY('2024-01-05'),
    getFormattedDateLocal('2024/01/05'),
    getFormattedDateLocal('2024-01-05 23:00:00+00:00'),
    getFormattedDateLocal(getCalDateTime('2024-01-05 20:00:00+00:00', false, true)),
    getFormattedDateFullMonthYear('2024-01-05 23:00:00'),
    splitTimeFromDateTimeStr('2024-01-05 14:05:00+05:30'),
    dateTimeFromDateTimeStr('2024-01-05 14:05:00+05:30'),
  ]).toEqual([
    '05 Jan 2024',
    '05-01-2024',
    '01/05/2024',
    'Jan 05, 2024',
    'Jan 05, 2024',
    'Jan 06, 2024',
    '05 January, 2024',
    '14:05',
    ['Jan 05, 2024', '02:05 PM'],
  ]);
});

test.each([
  ['01', '1st'],
  ['02', '2nd'],
  ['03', '3rd'],
  ['04', '4th'],
  ['11', '11th'],
  ['12', '12th'],
  ['13', '13th'],
  ['21', '21st'],
  ['22', '22nd'],
  ['23', '23rd'],
  ['30', '30th'],
])('day %s is written %s', (day, written) => {
  expect(getDateFormattedDDthMMMYYYY(`2024-03-${day} 10:00:00`)).toBe(`${written} March 2024`);
});

test('texts as dates, also when today is later in the month than theirs has days', () => {
  const now = new Date(2024, 0, 30, 16, 20, 5);
  const expected = new Date(2024, 1, 15, 16, 20, 5);
  expect(getDateObjFromDateStr('15/Feb/2024', now)).toEqual(expected);
  expect(getDateObjFromDateString('2024-02-15', now)).toEqual(expected);
  expect(getDateObjFromDateString('')).toBe('');
});

test('a time stamp of a date-time whose minutes pass the hour', () => {
  expect(convertDateToTimeStamp('2024-01-05 10:75:40+05:30')).toBe(Date.UTC(2024, 0, 5, 11, 15));
});

test.each([
  convertDateToTimeStamp,
  addFiveThirty,
  splitTimeFromDateTimeStr,
  dateTimeFromDateTimeStr,
  getFormattedDateLocal,
])('%p reads a date-time with a "T" as one with a blank', (read) => {
  expect(read('2024-01-05T10:15:40+00:00')).toEqual(read('2024-01-05 10:15:40+00:00'));
});
