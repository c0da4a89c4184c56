/** @jest-environment ./tests/losAngeles.js */
import { noRange } from '@/components/pickers/period';
import { toMoment } from '@/core/time/india';
import { defaultLogsFilters, filterFields, onPressDateSubFilter, touchDay } from './logFilters';
import { logRow } from './trails';

test.each([
  ['all', '', ''],
  ['1', '2025-03-10', '2025-03-10'],
  ['7', '2025-03-03', '2025-03-10'],
  ['30', '2025-02-08', '2025-03-10'],
])('the date choice %s asks from "%s" to "%s"', (value, start_date, end_date) => {
  // It was chosen the evening before.
  const days = onPressDateSubFilter(value, toMoment('2025-03-09 23:00'));
  const filters = { ...defaultLogsFilters, ...days, dateFilter: { title: '', value } };
  expect(filterFields(filters, toMoment('2025-03-10 02:00'))).toMatchObject({
    start_date,
    end_date,
  });
});

test.each([
  [['05-01', '07-20'], '05-01', '06-30'],
  [['05-10', '05-20', '05-15'], '05-15', '05-15'],
  [['05-10', '05-20', '05-25'], '05-10', '05-25'],
])('touches on %j give %s to %s', (days, start, end) => {
  const range = days.map((day) => `2025-${day}`).reduce(touchDay, noRange);
  expect(range).toEqual({ start: `2025-${start}`, end: `2025-${end}` });
});

test('a record shows its time as it was sent, and a dash for what it lacks', () => {
  expect(logRow({ id: 1, updated_at: '2025-03-05 14:07:30', role_name: '' }, 0)).toMatchObject({
    date: 5,
    sortMonth: 'Mar',
    time: '02:07 PM',
    role_name: '-',
  });
  expect(logRow({ id: 1 }, 0)).toMatchObject({ date: '-', time: '-' });
});
