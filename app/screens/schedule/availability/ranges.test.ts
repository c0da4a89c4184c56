/** @jest-environment ./tests/losAngeles.js */
import {
  conflictLine,
  deletionText,
  disabledWeekDays,
  draftOf,
  minuteSteps,
  type RangeDraft,
  rangeLine,
  validateAllFields,
} from './ranges';

const range = {
  doctor_schedule_id: 7,
  start_date: '2025-01-06',
  end_date: '2025-03-31',
  start_time: '09:00:00+05:30',
  end_time: '13:00:00+05:30',
  days: ['3', 1],
};

test.each<[Partial<RangeDraft>, string]>([
  [{ dates: { start: '', end: '' }, weekDays: [] }, 'Please choose valid date(s)'],
  [{ endTime: '12:00 AM', weekDays: [] }, 'Please choose valid time slot and day(s)'],
  [{ startTime: '12:00 PM', endTime: '11:45 AM' }, 'Please choose valid time slot'],
  [{ weekDays: [] }, 'Please choose valid day(s)'],
  [{ endTime: '09:00 AM' }, ''],
])('%j: "%s"', (changes, message) => {
  expect(validateAllFields({ ...draftOf(range), ...changes })).toBe(message);
});

test('a range shorter than a week has only its own weekdays', () => {
  expect(disabledWeekDays({ start: '2025-03-07', end: '2025-03-09' })).toEqual([1, 2, 3, 4]);
  expect(disabledWeekDays({ start: '2025-03-07', end: '2025-03-13' })).toEqual([]);
});

test('the minutes go in steps of a slot, begin at half past, and hold those of the range', () => {
  expect(minuteSteps(20, '09:15 AM', '')).toEqual(['00', '15', '20', '30', '40']);
  expect([15, 20, 45, 60, Number.NaN].map((step) => minuteSteps(step).join())).toEqual([
    '00,15,30,45',
    '00,20,30,40',
    '00,30,45',
    '00,30',
    '00,30',
  ]);
});

test('ranges and deletions are told in words', () => {
  expect(conflictLine(draftOf(range))).toBe(
    'Jan 6, 2025 - Mar 31, 2025 (Mon, Wed) 09:00 AM - 01:00 PM',
  );
  expect(rangeLine({ ...range, end_date: range.start_date })).toBe('Jan 6, 2025 || Wed, Mon');
  expect([5, 6].map((type) => deletionText(`Gone: consultation type ${type}`, type))).toEqual([
    'Gone: In-Clinic Regular',
    'Gone: consultation type In-Clinic Follow-Up',
  ]);
});
