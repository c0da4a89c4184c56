/** @jest-environment ./tests/losAngeles.js */
import { currentTimeStamp, getFullAge, isValidDOB } from './ages';
import { dateFormat, getDateObjFromDateString, getDDMMYYY } from './dates';
import { addDays, daysBetween, daysLater, deviceTime, indiaTime, toMoment } from './india';
import { getDateFromSlotTime, getNextDays, getTimeSlots } from './slots';
import {
  getDayOfWeek,
  getTimeDifferenceInMinutes,
  getTimeLocal,
  getTimePlusDuration,
  getTimeSlotFromDate,
} from './times';

/** 2 PM on the last day of the year in Los Angeles; in India the new one has begun. */
const now = new Date('2025-12-31T14:00:00-08:00');

test('today and now are the practice’s', () => {
  expect(deviceTime(now)).toMatchObject({ year: 2025, month: 11, day: 31, hours: 14 });
  expect(indiaTime(now)).toMatchObject({ year: 2026, month: 0, day: 1, weekday: 4, hours: 3 });
  expect(dateFormat(undefined, now)).toBe('2026-01-01');
  expect(currentTimeStamp(now)).toBe('2026-01-01 03:30:00');
  expect(getNextDays(1, now)[0]).toMatchObject({ completeDate: '2026-01-01', weekDay: 'T' });
  expect(getDayOfWeek('2026-01-01 12:00:00+00:00', now)).toBe('Today');
  expect(getFullAge('01/01/2000', true, false, now).years).toBe('26');
  expect(isValidDOB('01/01/2026', now)).toBe(true);
});

test('slots and clock times are the practice’s, but for a text that follows the user’s watch', () => {
  const slots = ['03:15 AM', '09:00 AM'].map((id) => ({ id, start_time: id, end_time: '' }));
  expect(getTimeSlots(true, slots, true, 0, false, now).morning).toMatchObject([slots[1]]);
  const start = '2026-01-01 03:30:00+00:00';
  expect(getTimeDifferenceInMinutes(start, now, '09:00:00+05:30')).toBe(330);
  expect(getTimePlusDuration(start, '09:00:00+05:30', '', true)).toBe('9:00 am');
  expect(getTimeLocal('2026-01-01 09:00:00+05:30', true)).toBe('07:30 PM');
});

test('a day stays the day that was written', () => {
  expect(getDDMMYYY('2026-03-05')).toBe('5 Mar 2026');
  expect(dateFormat(getDateObjFromDateString('2026-03-05', now))).toBe('2026-03-05');
});

test('the hour that the device skips in spring is one like any other', () => {
  const slot = getDateFromSlotTime('02:30 AM', '2026-03-08');
  expect(slot.toISOString()).toBe('2026-03-07T21:00:00.000Z');
  expect(getTimeSlotFromDate(slot)).toBe('02:30 AM');
  expect(currentTimeStamp(daysLater('2026-03-08 00:15:00', 1))).toBe('2026-03-09 00:15:00');
  expect(addDays('2026-03-07', 2)).toBe('2026-03-09');
  expect(daysBetween('2026-03-07 23:59:00', '2026-03-09 00:01:00')).toBe(2);
});

test.each([
  ['2026-03-05 09:30:00', '2026-03-05T04:00:00.000Z'],
  ['2026-03-05T09:30', '2026-03-05T04:00:00.000Z'],
  ['2026-03-05 09:30:00.123456+00:00', '2026-03-05T09:30:00.123Z'],
  ['2026-03-05T09:30:00.5Z', '2026-03-05T09:30:00.500Z'],
  ['2026-03-05 09:30:00-08', '2026-03-05T17:30:00.000Z'],
  ['2026-03-05', '2026-03-05T00:00:00.000Z'],
  ['05 Mar 2026', null],
  ['03/05/2026', null],
])('the moment of "%s"', (text, moment) => {
  expect(toMoment(text).toJSON()).toBe(moment);
});
