import { daysBetween } from '@/core/time/india';
import {
  appointmentDetails,
  pickSlot,
  toggleProcedure,
  withCustomisedSlot,
} from '../booking/procedures';
import type { ChosenSlot, SelectedProcedure } from '../records';
import { PhysicalConsultReducer } from '../slice';
import { getFormattedTimeSlot, isValidSpan, slotOf, wireTime } from './customisedTime';
import {
  addBookingPayload,
  canBeBooked,
  mayContinue,
  openingDay,
  patientStepParams,
} from './stepRules';

const TODAY = '2024-05-10';
const NOW = `${TODAY} 10:00:30`;
const empty = PhysicalConsultReducer(undefined, { type: 'start' });

const listed = (id: string, selectedDate = TODAY): ChosenSlot => ({
  id,
  start_time: '11:00 AM',
  end_time: '11:15 AM',
  selectedDate,
});
const customised = (start_time: string) =>
  slotOf({ slot_id: 'c', date: TODAY, start_time, end_time: '18:00:00+05:30' });
const procedure = (id: string, more?: Partial<SelectedProcedure>): SelectedProcedure => ({
  id,
  procedure_name: id,
  doctor_id: 'lab',
  common_procedure: 'False',
  ...more,
});
const slotIds = (procedures: SelectedProcedure[]) => procedures.map(({ slot }) => slot?.id);

test.each([
  ["an account's card", { isFromDoctorAccount: true }, '2024-05-13', NOW, 3],
  ['the same before 05:30', { isFromDoctorAccount: true }, '2024-05-13', `${TODAY} 02:00`, 3],
  ['the same on a past day', { isFromDoctorAccount: true }, '2024-05-08', NOW, 0],
  ["the home's menu", { isFromDoctorDashBoard: true }, '2024-05-13', NOW, 0],
  ['the profile card', {}, '2024-05-13', NOW, 0],
])('the day that is booked from %s', (_, params, home, now, index) => {
  expect(daysBetween(TODAY, openingDay(params, home, now))).toBe(index);
});

test.each([
  ['Tele-Consult Regular', 0, TODAY, ['10:15 AM']],
  ['Tele-Consult Follow-Up', 1, '2024-05-11', ['09:45 AM', '10:00 AM', '10:15 AM']],
  ['In-Clinic Regular', 5, TODAY, ['09:45 AM', '10:00 AM', '10:15 AM']],
])('%s can be booked for what is to come', (_, consultation_type, day, times) => {
  const wanted = { consultation_type, doctor_id: 'd', procedure_id: undefined };
  const all = ['09:45 AM', '10:00 AM', '10:15 AM'];
  expect(all.filter((time) => canBeBooked(wanted, time, day, NOW))).toEqual(times);
});

describe('procedures', () => {
  test('make one entry a slot, each with its own day', () => {
    const slots = [listed('s9'), listed('12', '2024-05-11'), listed('3'), listed('12'), undefined];
    const entries = appointmentDetails(slots.map((slot, at) => procedure('abcde'[at], { slot })));
    expect(
      entries.map((each) => [each.appointment_slot_id, each.procedure_ids, each.appointment_date]),
    ).toEqual([
      ['3', ['c'], TODAY],
      ['12', ['b', 'd'], '2024-05-11'],
      ['s9', ['a'], TODAY],
    ]);
  });

  test('share a time only when they are common and of one resource', () => {
    const [a, b, c] = ['lab', 'lab', 'scan'].map((doctor_id, at) =>
      procedure('abc'[at], { doctor_id, common_procedure: 'True', slot: listed(`${at}`) }),
    );
    const picked = pickSlot([a, b, c], a, listed('1'));
    expect([slotIds(picked.procedures), picked.released]).toEqual([['1', '1', '2'], ['0']]);
    const apart = procedure('d');
    const both = pickSlot([a, apart], apart, listed('7')).procedures;
    expect(slotIds(both)).toEqual(['0', '7']);
    expect(slotIds(pickSlot(both, a, listed('1')).procedures)).toEqual(['1', '7']);
    const beside = { ...apart, slot: a.slot };
    expect(pickSlot([a, beside], a, listed('1')).released).toEqual([]);
    const timed = withCustomisedSlot([a, b, c, apart], b, customised('17:00'));
    expect(slotIds(timed)).toEqual(['c', 'c', '2', undefined]);
    const added = toggleProcedure([c, a], { ...b, slot: undefined });
    expect(slotIds(added)).toEqual(['2', '0', '0']);
  });

  test('lose their customised times when they go back to a listed slot', () => {
    const card = procedure('a', { slot: customised('17:00') });
    const selectedBookingOption = { name: 'Laboratory', value: 1, booking: 'Resource' } as const;
    const payloadOf = (procedures: SelectedProcedure[]) =>
      addBookingPayload({ selectedBookingOption }, procedures, {
        clinicId: 'c',
        userId: 'u',
        today: TODAY,
      });
    expect(payloadOf([card])).toMatchObject({ is_premium_slot: true, start_time: '17:00' });
    expect(payloadOf(pickSlot([card], card, listed('4')).procedures)).toMatchObject({
      is_premium_slot: false,
      appointment_details: [{ appointment_slot_id: '4', is_premium_slot: false, start_time: null }],
    });
  });

  test.each([
    [listed('1'), true],
    [undefined, false],
    [{ ...listed('1'), notValidSlot: true }, false],
    [listed('1', '2024-05-09'), false],
    [customised('10:00'), true],
    [customised('09:59'), false],
  ])('all need a slot that still holds: %j', (slot, expected) => {
    const resourceSelectedProcedureList = [listed('0'), slot].map((each, at) =>
      procedure(`${at}`, { slot: each }),
    );
    const booking = { ...empty, enableSaveContinueBttn: true, resourceSelectedProcedureList };
    expect(mayContinue('resource', booking, NOW)).toBe(expected);
  });
});

describe('a customised time', () => {
  const span = (...texts: string[]) => {
    const [start, end] = texts.map((text) => {
      const [hour, minute, half] = text.split(/[: ]/);
      return { hour, minute, half: half as 'AM' | 'PM' };
    });
    return { start, end };
  };

  test.each([
    ['10:50', 15, '10:50:00+05:30', '11:05:00+05:30'],
    ['11:59', 2, '11:59:00+05:30', '12:01:00+05:30'],
    ['23:50', 15, '23:50:00+05:30', '12:05:00+05:30'],
  ])('proposed at %s for %i minutes', (time, gap, ...expected) => {
    const { start, end } = getFormattedTimeSlot(`${TODAY} ${time}`, gap);
    expect([wireTime(start), wireTime(end)]).toEqual(expected);
  });

  test.each([
    ['10:00 AM', '10:01 AM', TODAY, true],
    ['9:59 AM', '11:00 AM', TODAY, false],
    ['9:59 AM', '11:00 AM', '2024-05-11', true],
    [': PM', '1: PM', TODAY, true],
    ['11:00 AM', '11:00 AM', TODAY, false],
    ['11:00 PM', '12:00 AM', TODAY, false],
  ])('from %s to %s on %s', (start, end, day, expected) => {
    expect(isValidSpan(span(start, end), day, NOW)).toBe(expected);
  });

  test('that was corrected to an earlier one is booked from the earlier start', () => {
    const booking = { ...empty, latestTimeSlot: '10:00', premiumApptStartTime: ['10:00', '09:00'] };
    const params = patientStepParams({}, booking, { doctorId: 'd', homeDate: NOW });
    expect(params.premium_start_time).toBe('09:00');
  });
});
