/** @jest-environment node */
import { sessionsOn } from '../booking/dayPlan';
import { serviceNamed } from '../booking/slots';
import type { Appointment } from '../records';
import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();
/**
 * A Monday, hence weekday 1 in the range below. Tests count on the weekdays of the dates around it
 * too.
 */
const DAY = '2026-05-04';
const own = { doctor_id: '2001' };
const inClinic = { doctor_id: '2001', clinic_id: '610001' };
/**
 * Noon to two o'clock overlaps the morning hours that start at 09:00, so adding this range as it
 * stands meets a conflict.
 */
const range = {
  consultation_type: '5',
  start_date: DAY,
  end_date: DAY,
  start_time: '12:00 PM',
  end_time: '02:00 PM',
  days_of_week: ['1'],
};
const vacation = { start_date: DAY, end_date: '2026-05-06' };

let token: string;
// Some tests replace the token to act as somebody else, so each one starts with a fresh one for
// the same doctor.
beforeEach(async () => {
  token = await tokenOf('9876500001');
});
/**
 * The body is spread last, so a doctor_id in it wins over the own one. The token is read when the
 * call is made, which lets a test change the sender halfway.
 */
const post = (path: string, body: object) => call(`POST ${path}`, { ...own, ...body }, token);

/**
 * It passes no token, so the answer doesn't depend on who is signed in. Tests judge a change by
 * these times rather than by the reply to the change itself.
 */
async function offered(): Promise<{ id: number; start_time: string }[]> {
  const body = { ...own, consultation_type: 5, date: DAY };
  return (await call('POST public/get-booking-slots-by-doctor-id-rev1', body)).data.time_slots;
}

/**
 * Puts a copy of an existing visit straight into the records, past the checks of a booking, so
 * that a test can place one wherever it needs it. The changes come last and override the 10:00
 * default. The clone keeps nested values apart from the visit it was copied from, and tests read
 * the returned object later to see what an operation did to it.
 */
function bookOn(appointment_date: string, changes: Partial<Appointment> = {}): Appointment {
  const { appointments } = practice.records;
  const any = appointments.find((each) => each.doctor_id === '2001' && !each.clinic_id)!;
  return appointments.add({
    ...structuredClone(any),
    id: practice.records.newId(),
    appointment_date,
    start_time: '10:00:00',
    end_time: '10:15:00',
    consultation_type: 5,
    status: 'confirmed',
    ...changes,
  });
}

test('a range replaces those that it overlaps only when they were agreed to', async () => {
  const add = (more: object) =>
    post('doctor/add-slots-by-consultation-type', { ...range, ...more });
  // Asking for conflicts must change nothing: the day still starts at 09:00 after this call and
  // the refused one below.
  const [conflict] = (await add({ check_is_conflicting: true })).conflicting_schedules;
  expect(conflict.start_time).toBe('09:00:00');
  // Forcing isn't enough by itself. The ids agreed to have to include the hours that are really in
  // the way, and '1' doesn't name them.
  expect((await add({ force_overwrite: true, conflicting_schedules: ['1'] })).statusCode).toBe(409);
  expect((await offered())[0].start_time).toBe('09:00 AM');

  // An id that matches nothing, such as 'gone', is tolerated beside the right one.
  await add({ force_overwrite: true, conflicting_schedules: ['gone', conflict.id] });
  expect((await offered())[0].start_time).toBe('12:00 PM');
  // The replaced morning hours don't come back when the new ones are deleted: the next slot
  // offered is that of the evening, at 05:00 PM. The weekday is a number here and was a string
  // before; both have to work.
  const deleted = await post('doctor/delete-slots-by-consultation-type', {
    ...range,
    days_of_week: [1],
  });
  expect(deleted.message).toMatch(/^\D+consultation type 5$/);
  expect((await offered())[0].start_time).toBe('05:00 PM');
});

// Each row holds a name, the days of the new hours, and the expected hours as "start end
// weekdays". Hours without an end leave a double space. In the first row the old hours stop on 6
// May, give Thursday 7 May to the new ones and go on from 8 May; in the second they keep weekdays
// 3 and 4 throughout May.
test.each([
  [
    'one extra Thursday',
    { start_date: '2026-05-07', end_date: '2026-05-07', days_of_week: [4] },
    ['2026-01-01 2026-05-06 1,3,4', '2026-05-07 2026-05-07 4', '2026-05-08  1,3,4'],
  ],
  [
    'the Mondays of a month',
    { start_date: '2026-05-01', end_date: '2026-05-31', days_of_week: [1] },
    [
      '2026-01-01 2026-04-30 1,3,4',
      '2026-05-01 2026-05-31 1',
      '2026-05-01 2026-05-31 3,4',
      '2026-06-01  1,3,4',
    ],
  ],
])('new hours for %s leave the old ones on all other days', async (_, days, expected) => {
  const { records } = practice;
  const service = serviceNamed(records, { ...own, consultation_type: 5 })!;
  const [morning] = sessionsOn(records, service, DAY).map(({ schedule }) => schedule);
  // Changes the stored hours in place to a known open range on three weekdays, so that the pieces
  // they are split into can be foretold.
  Object.assign(morning, { start_date: '2026-01-01', end_date: '', days: [1, 3, 4] });
  const late = { schedule_id: morning.id, start_time: '10:00:00', end_time: '13:00:00' };
  // A Wednesday, a Thursday and a Monday, all of them days of the old hours.
  for (const date of ['2026-05-06', '2026-05-07', '2026-05-11']) {
    records.delays.add({ ...late, id: date, date, confirmed: true });
  }
  await post('doctor/add-slots-by-consultation-type', {
    ...range,
    ...days,
    force_overwrite: true,
    conflicting_schedules: [morning.id],
  });
  const { RequestData } = await post('doctor/get-slots-by-consultation-type', {
    consultation_type: 5,
  });
  // Times compare as text here, which leaves out the evening hours from 17:00 on.
  const hours = RequestData.filter((each: any) => each.start_time < '17').map(
    (each: any) => `${each.start_date} ${each.end_date} ${each.days}`,
  );
  expect(hours.sort()).toEqual(expected);
  // A delay of the old hours goes with them, and stays on the days that they keep.
  const dates = ['2026-05-06', '2026-05-07', '2026-05-11'].filter((date) =>
    sessionsOn(records, service, date).some(({ delay }) => delay),
  );
  // One of the three is lost each time: that of Thursday 7 May in the first row, that of Monday 11
  // May in the second.
  expect(dates).toHaveLength(2);
});

test.each([
  ['new ones take their place', true],
  ['they are deleted and then set anew', false],
])('a delay outlasts the hours below it when %s', async (_, isOverwritten) => {
  const { records } = practice;
  const service = serviceNamed(records, { ...own, consultation_type: 5 })!;
  const [morning] = sessionsOn(records, service, DAY).map(({ schedule }) => schedule);
  const late = { schedule_id: morning.id, date: DAY, start_time: '11:00:00', confirmed: true };
  records.delays.add({ ...late, id: 'late', end_time: morning.end_time });
  // Swaps the first hours of the day for others, either in one overwriting call or by deleting and
  // adding. The old hours are looked up on each run, because their id changes with every swap.
  const change = async (hours: { start_time: string; end_time: string }) => {
    const [old] = sessionsOn(records, service, DAY).map(({ schedule }) => schedule);
    const body = { consultation_type: 5, ...old, days_of_week: old.days };
    if (!isOverwritten) await post('doctor/delete-slots-by-consultation-type', body);
    await post('doctor/add-slots-by-consultation-type', {
      ...{ ...range, ...hours },
      ...(isOverwritten && { force_overwrite: true, conflicting_schedules: [old.id] }),
    });
    // In twelve-hour text only 01 to 04 sort before '05', so this keeps the early afternoon and
    // drops times like 08:00 AM and 12:00 PM.
    return (await offered()).map(({ start_time }) => start_time).filter((time) => time < '05');
  };
  // The new hours end at noon. The later end noted in the delay must not bring back slots after
  // that.
  const times = await change({ start_time: '08:00 AM', end_time: '12:00 PM' });
  expect(times).toEqual([]);
  expect((await offered())[0].start_time).toBe('11:00 AM');
  // Longer hours hold on that day too, and others have nothing to do with the delay.
  await change({ start_time: '10:00 AM', end_time: '03:00 PM' });
  expect(sessionsOn(records, service, DAY)[0]).toMatchObject({
    start_time: '11:00:00',
    end_time: '15:00:00',
  });
  // Who wanted to stay longer to make up for it doesn't when the day was cut short since.
  records.delays.find(({ id }) => id === 'late')!.end_time = '17:00:00';
  await change({ start_time: '10:00 AM', end_time: '02:00 PM' });
  expect(sessionsOn(records, service, DAY)[0]).toMatchObject({
    start_time: '11:00:00',
    end_time: '14:00:00',
  });
  // The delay's start at 11:00 lies outside 13:00 to 15:00, so these hours are offered from their
  // beginning.
  await change({ start_time: '01:00 PM', end_time: '03:00 PM' });
  expect((await offered())[0].start_time).toBe('01:00 PM');
  // One that is marked since counts instead.
  const schedule_id = sessionsOn(records, service, DAY)[0].schedule.id;
  const later = { schedule_id, date: DAY, start_time: '13:30:00', end_time: '15:00:00' };
  // The delay is created first because marking it needs the id from this reply.
  const { delay_id } = await post('api/v1/create_update_delay_schedules', later);
  await post('api/v1/doctor-schedules/mark-delay', { delay_schedule_id: delay_id, data: [] });
  // These hours contain both 11:00 of the older delay and 13:30 of the newer one, and 13:30 has to
  // win.
  await change({ start_time: '10:00 AM', end_time: '03:00 PM' });
  expect((await offered())[0].start_time).toBe('01:30 PM');
});

test('an update is all that is closed on its day; an empty one opens the day last read', async () => {
  const [first, second] = await offered();
  const update = (slots: number[]) => post('doctor/update-slots-by-slot-id', { slots });
  // The second list replaces the first instead of adding to it: 09:00 is open again and only the
  // slot after it stays closed.
  await update([first.id, second.id]);
  await update([second.id]);
  expect((await offered()).slice(0, 2).map((slot) => slot.start_time)).toEqual([
    '09:00 AM',
    '09:30 AM',
  ]);

  // Reading has a side effect that matters here: it settles which day a following empty update is
  // about, since such an update names no slot to tell the day from.
  const read = (date: string) =>
    post('public/get-appointments-slots-by-doctor-id', {
      date,
      consultation_type: 5,
      procedure_id: '',
    });
  await read('2026-05-05');
  // This opens 5 May, the day read just before, so the slot closed on DAY keeps its status 0.
  await update([]);
  // The check is itself a read of DAY, which is why the same empty update below now opens that
  // day.
  expect((await read(DAY)).time_slots[1]).toMatchObject({ id: second.id, doctor_status: 0 });
  await update([]);
  expect((await offered())[1].id).toBe(second.id);

  // The slot belongs to the own practice and can't be closed in the name of the clinic.
  const foreign = await post('clinic/update-slots-by-slot-id', { ...inClinic, slots: [first.id] });
  expect(foreign.statusCode).toBe(400);
});

test('a closed time stays closed when the slots are cut anew, and can be opened again', async () => {
  // The second slot runs from 09:15 to 09:30. Cut into ten minutes, those at 09:10 and 09:20 both
  // touch that time and stay closed, so 09:30 follows 09:00.
  const [, second] = await offered();
  await post('doctor/update-slots-by-slot-id', { slots: [second.id] });
  const data = { ...own, consultation_type: 5, slot_type: 10, fees: '600' };
  await post('doctor/update-consultation-settings', { data });
  const firstTimes = async () => (await offered()).slice(0, 2).map((slot) => slot.start_time);
  expect(await firstTimes()).toEqual(['09:00 AM', '09:30 AM']);

  // Closing only 09:00 replaces the earlier closure, which frees 09:10 and 09:20.
  await post('doctor/update-slots-by-slot-id', { slots: [(await offered())[0].id] });
  expect(await firstTimes()).toEqual(['09:10 AM', '09:20 AM']);
});

test('a procedure goes only after a confirmation, and its appointments with it', async () => {
  const body = { procedure_name: 'Audiometry', consultation_duration: 20, fees: '300' };
  const { procedure_id } = await post('doctor/create-procedure', body);
  expect((await post('doctor/create-procedure', body)).statusCode).toBe(409);
  const booked = bookOn(DAY, { consultation_type: 4, procedure_id });
  // An order nobody has paid yet carries its own copy of the visit, which isn't among the
  // appointments of the records.
  const unpaid = practice.records.orders.add({
    id: 'unpaid',
    txnid: '',
    appointments: [{ ...booked, id: 'unpaid' }],
    partial_amount: 0,
    created_at: '',
    held_until: '',
    paid_at: '',
  });
  const remove = (confirm_delete: string) =>
    post('doctor/delete-procedure', { procedure_id, confirm_delete });
  // The count is 1 because only the booked visit is counted, not the one inside the unpaid order.
  expect(await remove('false')).toMatchObject({ statusCode: 500, appointment_count: '1' });
  expect(booked.status).toBe('confirmed');
  await remove('true');
  expect(booked.status).toBe('cancelled');
  expect(practice.records.orders.get(unpaid.id)).toBeUndefined();
  // Searching the whole reply as text works both for a list of other procedures and for a refusal
  // that there are none.
  expect(JSON.stringify(await post('doctor/get-procedure', {}))).not.toContain('Audiometry');
});

test('a vacation overlaps others but not itself', async () => {
  await post('doctor/create-vacation', vacation);
  expect(await offered()).toEqual([]);
  // It starts on the same day as the first vacation. Creating it is refused, while the same dates
  // pass as an edit, where the id tells which vacation to leave out of the comparison.
  const longer = { ...vacation, end_date: '2026-05-08' };
  expect((await post('doctor/create-vacation', longer)).errorCode).toBe('501');
  const vacation_slot_id = (await post('doctor/get-vacation', {})).data[0].id;
  expect((await post('doctor/edit-vacation', { ...longer, vacation_slot_id })).statusCode).toBe(
    200,
  );
  const foreign = await post('clinic/delete-vacation', { ...inClinic, vacation_slot_id });
  expect(foreign.statusCode).toBe(404);
});

test('a day moves only to a free one with the same hours', async () => {
  // The days after this visit are each spoilt in another way: 5 May by a visit, 6 May by one at
  // the clinic, 7 May by a vacation and 8 May by different hours.
  const moved = bookOn(DAY);
  bookOn('2026-05-05');
  bookOn('2026-05-06', { clinic_id: '610001' });
  await post('doctor/create-vacation', { start_date: '2026-05-07', end_date: '2026-05-07' });
  await post('doctor/add-slots-by-consultation-type', {
    ...range,
    start_time: '01:00 PM',
    start_date: '2026-05-08',
    end_date: '2026-05-08',
    days_of_week: [5],
  });
  const month = { reschedule_from: DAY, start_date: '2026-05-1', end_date: '2026-05-31' };
  const reply = await post('api/v1/appointments/reschedule/availabilities', month);
  // The slice covers 3 to 9 May. DAY itself and the four spoilt days after it don't suit, which
  // leaves the first and the last.
  const suits = reply.calendar_availabilities.slice(2, 9).flatMap(Object.values);
  expect(suits).toEqual([true, false, false, false, false, false, true]);

  const move = (reschedule_to: string) =>
    post('api/v1/appointments/reschedule/bulk', { reschedule_from: DAY, reschedule_to });
  expect((await move('2026-05-05')).statusCode).toBe(409);
  await move('2026-05-09');
  expect(moved).toMatchObject({ appointment_date: '2026-05-09', start_time: '10:00:00' });

  // Nobody comes before a doctor who will be late, and nobody at the time of another.
  const next = bookOn('2026-05-09', { start_time: '10:15:00', end_time: '10:30:00' });
  // From 11:00 to 11:20 there is room for one visit of fifteen minutes but not for two, so moving
  // both back is refused.
  const { id, ...hours } = practice.records.delays.add({
    id: 'late',
    schedule_id: sessionsOn(practice.records, serviceNamed(practice.records, moved)!, DAY)[0]
      .schedule.id,
    date: DAY,
    start_time: '11:00:00',
    end_time: '11:20:00',
    confirmed: true,
  });
  const moveBack = () =>
    post('api/v1/appointments/reschedule/bulk', {
      reschedule_from: '2026-05-09',
      reschedule_to: DAY,
    });
  expect((await moveBack()).statusCode).toBe(409);
  // Adding under the same id puts this longer delay in place of the short one. Until 14:00 both
  // visits fit, at 11:00 and 11:15.
  practice.records.delays.add({ id, ...hours, end_time: '14:00:00' });
  await moveBack();
  expect([moved.start_time, next.start_time]).toEqual(['11:00:00', '11:15:00']);
  // On a day without a delay they come at their own times again, unless somebody was booked there since.
  const since = bookOn(DAY, { start_time: '11:30:00', end_time: '11:45:00' });
  // The time it had before the delay, 11:30, now belongs to the visit above, so it has to keep
  // 11:45 when the day moves.
  const last = bookOn(DAY, {
    start_time: '11:45:00',
    end_time: '12:00:00',
    before_delay: since.start_time,
  });
  // Two tests of one order share their slot.
  const slot = { start_time: '12:30:00', end_time: '12:45:00', before_delay: '12:00:00' };
  // Both go back to 12:00 together; sharing an order keeps them from counting as each other's
  // obstacle.
  const tests = [1, 2].map(() => bookOn(DAY, { ...slot, order_id: 'tests' }));
  await move('2026-05-09');
  const times = [moved, next, since, last, ...tests].map(({ start_time }) => start_time);
  expect(times.join(' ')).toBe('10:00:00 10:15:00 11:30:00 11:45:00 12:00:00 12:00:00');
});

// The columns are sender, phone, role, plan and expected status. The same administrator passes
// with the clinic named and is refused without it, so the place decides as much as the person.
test.each([
  ['an administrator', '9876500001', 'doctor', { doctor_id: '2002', clinic_id: '610001' }, 200],
  ['staff of the clinic', '9876500012', 'staff', inClinic, 200],
  ['a colleague', '9876500002', 'doctor', inClinic, 403],
  ['an administrator outside the clinic', '9876500001', 'doctor', { doctor_id: '2002' }, 403],
  ['clinic staff in the own practice', '9876500012', 'staff', own, 403],
  ['staff without the permission', '9876500013', 'staff', { doctor_id: '2004' }, 403],
] as const)('changes by %s', async (_, phone, role, plan, code) => {
  token = await tokenOf(phone, role);
  // Late hours keep clear of the existing ones, so that the status tells of the permission and not
  // of a conflict.
  const evening = { ...plan, ...range, start_time: '10:00 PM', end_time: '11:00 PM' };
  expect((await post('clinic/add-slots-by-consultation-type', evening)).statusCode).toBe(code);
  expect((await post('clinic/create-vacation', { ...plan, ...vacation })).statusCode).toBe(code);
});

// A row names the one right taken away and the attempts below that must fail for it, in the order
// they are made. All others must succeed.
test.each([
  ['add_update_fees_for_regular_followup_allow', ['fee', 'create', 'disable', 'delete']],
  ['add_update_regular_followup_time_allow', ['duration', 'create', 'delete']],
  ['create_manage_doctor_timeslot_allow', ['close']],
  ['reschedule_upcoming_appointment_allow', ['move']],
  ['cancel_upcoming_appointment_allow', ['delete', 'vacation']],
])('staff who lack only %s are refused %j', async (lacking, refused) => {
  const procedure = { procedure_name: 'Audiometry', consultation_duration: 20, fees: '300' };
  const { procedure_id } = await post('doctor/create-procedure', procedure);
  const settings = { ...own, consultation_type: 5, slot_type: 0, fees: '600' };
  // The doctor saves these first, so that staff can later send exactly what stands already.
  await post('doctor/update-consultation-settings', { data: settings });
  bookOn(DAY);
  // The withdrawn right comes last and overrides its grant above, so a refusal can only be due to
  // that one.
  practice.records.staff.get('5001')!.permission = {
    add_update_fees_for_regular_followup_allow: true,
    add_update_regular_followup_time_allow: true,
    create_manage_doctor_timeslot_allow: true,
    reschedule_upcoming_appointment_allow: true,
    cancel_upcoming_appointment_allow: true,
    upcoming_vacation_allow: true,
    [lacking]: false,
  };
  token = await tokenOf('9876500011', 'staff');

  const codes: Record<string, number> = {};
  const attempt = async (name: string, path: string, body: object) => {
    codes[name] = (await post(path, body)).statusCode;
  };
  // A change is kept only if it was accepted. After a refused fee the next save sends 600 again,
  // and its status then depends on the duration alone.
  const save = async (name: string, changes: object) => {
    await attempt(name, 'doctor/update-consultation-settings', {
      data: { ...settings, ...changes },
    });
    if (codes[name] === 200) Object.assign(settings, changes);
  };
  await attempt('close', 'doctor/update-slots-by-slot-id', { slots: [(await offered())[0].id] });
  await attempt('move', 'api/v1/appointments/reschedule/bulk', {
    reschedule_from: DAY,
    reschedule_to: '2026-05-05',
  });
  // No row lists this one: saving the same values needs no right.
  await save('unchanged', {});
  await save('fee', { fees: '650' });
  await save('duration', { slot_type: 1 });
  await attempt('create', 'doctor/create-procedure', { ...procedure, procedure_name: 'X-ray' });
  await attempt('disable', 'doctor/edit-procedure', {
    ...procedure,
    procedure_id,
    enable_procedure: false,
  });
  // Both cancel somebody's visit.
  const day = '2026-06-01';
  bookOn(day, { procedure_id });
  await attempt('delete', 'doctor/delete-procedure', { procedure_id, confirm_delete: 'true' });
  // A second visit is needed, because deleting the procedure may have cancelled the first.
  bookOn(day);
  await attempt('vacation', 'doctor/create-vacation', {
    start_date: day,
    end_date: day,
    cancel_existing_appointments: true,
  });
  // Entries come out in the order of the attempts, which the lists in the table have to follow.
  expect(Object.entries(codes).filter(([, code]) => code !== 200)).toEqual(
    refused.map((name) => [name, 403]),
  );
});
