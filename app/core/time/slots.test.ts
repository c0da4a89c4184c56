import {
  type BookingTimeSlot,
  getDateFromSlotTime,
  getNextAndPreviousDays,
  getNextDays,
  getTimeSlots,
  resetSelectedTimeSlots,
} from './slots';

const slot = (start_time: string, doctor_status = 1): BookingTimeSlot => ({
  id: start_time,
  start_time,
  end_time: '',
  doctor_status,
});

const starts = (groups: ReturnType<typeof getTimeSlots>) =>
  [groups.morning, groups.afternoon, groups.evening].map((group) =>
    group.map(({ start_time }) => start_time),
  );

describe('getTimeSlots', () => {
  const now = new Date(2024, 0, 5, 10, 45, 59);

  test('parts of the day', () => {
    const times = ['12:15 AM', '11:59 AM', '12:00 PM', '05:59 PM', '06:00 PM', '11:30 PM'];
    expect(starts(getTimeSlots(false, times.map(slot as never), true, 1))).toEqual([
      ['12:15 AM', '11:59 AM'],
      ['12:00 PM', '05:59 PM'],
      ['06:00 PM', '11:30 PM'],
    ]);
  });

  test.each([
    ['a patient, first day', false, 0, false, ['11:00 AM']],
    ['the front desk, first day', true, 0, false, ['10:45 AM', '10:59 AM', '11:00 AM']],
    ['another day', false, 3, false, ['10:44 AM', '10:45 AM', '10:59 AM', '11:00 AM']],
    [
      'first of the strip, not today',
      false,
      0,
      true,
      ['10:44 AM', '10:45 AM', '10:59 AM', '11:00 AM'],
    ],
  ])('what has begun is left out: %s', (_, zeroLead, dayIndex, force, morning) => {
    const slots = ['10:44 AM', '10:45 AM', '10:59 AM', '11:00 AM'].map((time) => slot(time));
    const groups = getTimeSlots(zeroLead, slots, true, dayIndex, force, now);
    expect(starts(groups)[0]).toEqual(morning);
  });

  test('closed slots are left out unless all are asked for; the given slots stay as they are', () => {
    const slots = [slot('11:30 AM', 0), slot('11:45 AM')];
    const shown = getTimeSlots(true, slots, false, 0, false, now);
    expect(shown.morning).toEqual([{ ...slots[1], isSelected: true }]);
    expect(slots[1]).not.toHaveProperty('isSelected');
    expect(starts(getTimeSlots(true, slots, true, 0, false, now))[0]).toHaveLength(2);
  });

  test('tabs only for the parts of the day that have slots', () => {
    const groups = getTimeSlots(true, [slot('07:00 PM'), slot('09:00 AM')], true, 1);
    expect(resetSelectedTimeSlots(groups).map(({ id }) => id)).toEqual(['morning', 'evening']);
    expect(resetSelectedTimeSlots(getTimeSlots(true, null, true, 0))).toEqual([]);
    expect(resetSelectedTimeSlots({})).toEqual([]);
  });
});

test('the strip of days rolls over months and counts its weekdays from Monday', () => {
  const start = new Date(2024, 0, 31, 23, 30);
  const days = getNextDays(181, start);
  expect(days).toHaveLength(181);
  expect(days[29].completeDate).toBe('2024-02-29');
  expect(days[30]).toEqual({
    day_of_week: 4,
    weekDay: 'F',
    weekDayFull: 'Friday',
    date: '01',
    completeDate: '2024-03-01',
  });
  expect(days[4]).toMatchObject({ day_of_week: 6, weekDayFull: 'Sunday' });
  expect(start).toEqual(new Date(2024, 0, 31, 23, 30));
  expect(getNextDays(0)).toEqual([]);
});

test.each([
  ['near today', 8, 20, '2024-01-05', '2024-01-11'],
  ['near the last day', 18, 20, '2024-01-14', '2024-01-20'],
  ['between', 15, 25, '2024-01-12', '2024-01-18'],
])('the week around a date %s', (_, first, second, from, to) => {
  const week = getNextAndPreviousDays(
    new Date(2024, 0, first),
    new Date(2024, 0, second),
    new Date(2024, 0, 5, 12),
  );
  expect([week[0].completeDate, week[6].completeDate, week.length]).toEqual([from, to, 7]);
});

test.each([
  ['12:05 AM', 0, 5],
  ['12:30 PM', 12, 30],
  ['06:15 PM', 18, 15],
])('the moment of a slot at %s', (time, hours, minutes) => {
  expect(getDateFromSlotTime(time, '2024-02-15')).toEqual(new Date(2024, 1, 15, hours, minutes));
  const now = new Date(2024, 0, 5, 10, 45, 59);
  expect(getDateFromSlotTime(time, '', now)).toEqual(new Date(2024, 0, 5, hours, minutes, 59));
});
