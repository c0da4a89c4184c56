import { acceptedDigits, fullDayTime } from '@/core/time/typedTime';
import { ownPractice } from '../clinicRecords';
import { type AffectedAppointment, forReview, latestCancellationEnd } from './affected';
import { confirmationBody, delayBody, entriesBody, schedulesBody } from './delayRequests';
import { atOpening, editTimes, mayReview, selectSchedule, withSchedules } from './delayState';
import type { TypedTimes } from './delayTimes';

const INVALID = 'Please enter a valid time';
const schedules = [
  { doctor_schedule_id: 'morning', start_time: '10:00:00+05:30', end_time: '13:00:00+05:30' },
  { doctor_schedule_id: 'noon', start_time: '14:00:00', end_time: '16:00:00', status: '1' },
];
const opened = withSchedules(atOpening, schedules);

test.each<[string, number, Partial<TypedTimes>, string, string]>([
  ['until the next schedule', 0, { startMin: '30', endHr: '02' }, '', ''],
  ['into the next schedule', 0, { endHr: '2', endMin: '1' }, '', 'Slot overlap is not possible'],
  ['from the listed start', 0, { startHr: '10' }, '', ''],
  ['earlier than listed', 0, { startHr: '09' }, INVALID, ''],
  ['an end at the start', 0, { startHr: '01', startAMPM: 'PM' }, '', INVALID],
  ['no start hour', 0, { startHr: '' }, INVALID, ''],
  // It must not pass as 12 PM.
  ['no end hour', 0, { endHr: '' }, '', INVALID],
  ['no minutes', 0, { startMin: '', endMin: '' }, INVALID, INVALID],
  ['the last one until late', 1, { endHr: '11' }, '', ''],
])('%s', (_, index, changes, start, end) => {
  const edited = editTimes(selectSchedule(opened, index), changes);
  expect(edited.errors).toEqual({ start, end });
  expect(mayReview(edited)).toBe(!start && !end);
  // An error stays while something else is changed, and another schedule starts without any.
  expect(editTimes(edited, {}).errors).toEqual(edited.errors);
  expect(selectSchedule(edited, index)).toEqual(selectSchedule(opened, index));
});

test.each([
  ['3', 13, '3'],
  ['13', 13, undefined],
  ['012', 13, '12'],
  ['59', 60, '59'],
  ['60', 60, undefined],
  ['-1', 60, undefined],
  ['', 60, ''],
] as const)('the digits "%s" below %i', (text, limit, accepted) =>
  expect(acceptedDigits(text, limit)).toBe(accepted),
);

test.each([
  ['12', '00', 'AM', '00:00'],
  ['12', '00', 'PM', '12:00'],
  ['00', '5', 'PM', '12:05'],
  ['5', '30', 'PM', '17:30'],
  ['9', '5', 'AM', '09:05'],
] as const)('%s:%s %s is %s', (hour, minute, half, time) =>
  expect(fullDayTime(hour, minute, half)).toBe(time),
);

test('requests name the local day, the doctor, and whoever acts', () => {
  const clinic = { isMyClinic: false, selectedClinic: { ...ownPractice, clinic_id: '610001' } };
  const context = {
    doctorId: '2002',
    // Still the day before in UTC.
    day: new Date(2026, 2, 12, 2, 0),
    clinic: { ...clinic, isAdminDoctor: true },
    user: { user_id: '2001', user_type: 'doctor' },
  };
  const staff = {
    ...context,
    clinic: { ...clinic, isMyClinic: true, isAdminDoctor: false },
    user: { user_id: '2001', staff_id: '5001', user_type: 'Staff' },
  };
  const where = { doctor_id: '2002', clinic_id: '610001' };
  expect(entriesBody(context)).toEqual({ ...where, date_selected: '2026-03-12' });
  expect(entriesBody(staff)).toEqual({ doctor_id: '2002', date_selected: '2026-03-12' });

  const entry = { procedure_name: 'ECG', consultation_type: 4, procedure_id: '7' };
  const schedule = { ...where, date: '2026-03-12', consultation_type: 4 };
  expect(schedulesBody(context, entry)).toEqual({ ...schedule, procedure_id: '7' });
  expect(schedulesBody(context, { ...entry, procedure_id: '' })).toEqual(schedule);

  const { selectedScheduleObj } = editTimes(opened, { startMin: '30', endHr: '02' });
  const delay = {
    doctor_id: '2002',
    date: '2026-03-12',
    schedule_id: 'morning',
    start_time: '10:30:00+05:30',
    end_time: '14:00:00+05:30',
    user_agent: 'app',
    status: '0',
  };
  expect(delayBody(context, selectedScheduleObj!)).toEqual({
    ...delay,
    user_id: '2001',
    user_type: '1',
  });
  expect(delayBody(staff, selectedScheduleObj!)).toMatchObject({ user_id: '5001', user_type: '4' });

  expect(confirmationBody(context, '9', [])).toEqual({
    data: [],
    doctor_id: '2001',
    delay_schedule_id: '9',
    user_type: 'doctor',
    staff_id: null,
    clinic_id: '610001',
  });
  expect(confirmationBody(staff, '9', [])).toMatchObject({ doctor_id: '2002', staff_id: '5001' });
});

const affected = (suggested_end_time: string, suggested_status = 'Cancel') =>
  ({
    appointment_date: '2026-03-12',
    original_start_time: '09:15:00+05:30',
    suggested_start_time: '13:00:00+05:30',
    suggested_end_time,
    suggested_status,
    phone_no: '+919845023817',
  }) as AffectedAppointment;

test('an affected appointment shows its old and its new time', () => {
  expect(forReview(affected('13:15:00+05:30'))).toMatchObject({
    oldStartHr: '09',
    oldStartMin: '15',
    oldStartAMPM: 'AM',
    newStartHr: '01',
    newStartMin: '00',
    newStartAMPM: 'PM',
    date: '12',
    shortMonth: 'Mar',
    year: '2026',
    phone_no: '+91-9845023817',
  });
});

test.each([
  [['11:30:00+05:30', '12:15:00+05:30'], '12:15 PM'],
  [['13:30:00+05:30'], '1:30 PM'],
  [['09:30:00+05:30'], '09:30 AM'],
  [['00:20:00+05:30'], '12:20 AM'],
  [[], ''],
])('cancelled until %j: the end that would save them', (ends, text) => {
  const moved = affected('18:00:00+05:30', 'reschedule');
  expect(latestCancellationEnd([moved, ...ends.map((end) => affected(end))])).toBe(text);
});
