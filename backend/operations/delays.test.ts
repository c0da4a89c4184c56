/** @jest-environment node */
import { momentOf } from '../dates';
import type { Appointment } from '../records';
import { testBackend } from '../testClient';

const ANANYA = '2001';
const ROHAN = '9876500002';
const SANJEEVANI = '610001';
const { practice, call, tokenOf } = testBackend();

const today = () => momentOf(practice.clock.now()).slice(0, 10);
const day = { doctor_id: ANANYA, clinic_id: SANJEEVANI };

/** Ananya's in-clinic patients of the morning, at the given times. */
function bookMorning(...starts: string[]): Appointment[] {
  const found = practice.records.appointments.where(
    ({ doctor_id, clinic_id, consultation_type, appointment_date }) =>
      doctor_id === ANANYA &&
      clinic_id === SANJEEVANI &&
      consultation_type === 5 &&
      appointment_date === today(),
  );
  for (const other of found.slice(starts.length)) other.status = 'completed';
  return starts.map((start, index) =>
    Object.assign(found[index], {
      status: 'confirmed',
      start_time: `${start}:00`,
      end_time: `${start.slice(0, 3)}${Number(start.slice(3)) + 15}:00`,
    }),
  );
}

test('a delay moves the patients in their order, and cancels who no longer fits', async () => {
  // Whoever works in the clinic marks it, and the day's first schedule is the morning.
  const token = await tokenOf(ROHAN);
  const booked = bookMorning('09:00', '09:15', '12:30');
  const { schedules } = await call(
    'POST api/v1/schedules_with_delay',
    { ...day, date: today(), consultation_type: 5 },
    token,
  );
  const { delay_id } = await call(
    'POST api/v1/create_update_delay_schedules',
    {
      ...day,
      date: today(),
      schedule_id: schedules[0].doctor_schedule_id,
      start_time: '10:00:00+05:30',
      end_time: '12:40:00+05:30',
    },
    token,
  );
  const delay = { delay_schedule_id: delay_id };
  const { data } = await call('POST api/v1/doctor-schedules/delay-appointments', delay, token);
  expect(data.map((each: any) => [each.suggested_start_time, each.suggested_status])).toEqual([
    ['10:00:00+05:30', 'reschedule'],
    ['10:15:00+05:30', 'reschedule'],
    ['12:30:00+05:30', 'cancel'],
  ]);
  // Nothing has happened before it is confirmed.
  expect(booked.map(({ start_time }) => start_time.slice(0, 5))).toEqual([
    '09:00',
    '09:15',
    '12:30',
  ]);

  // What the request claims about the patients counts for nothing.
  const body = { ...delay, data: [{ ...data[0], suggested_start_time: '20:00:00' }] };
  await call('POST api/v1/doctor-schedules/mark-delay', body, token);
  expect(booked.map(({ start_time, status }) => [start_time, status])).toEqual([
    ['10:00:00', 'confirmed'],
    ['10:15:00', 'confirmed'],
    ['12:30:00', 'cancelled'],
  ]);
  const accounts = await call(
    'POST api/v1/doctor/accounts',
    { clinic_id: SANJEEVANI, doctor_ids: [ANANYA], date_selected: today() },
    token,
  );
  expect(accounts.data).toMatchObject([{ is_delay_marked: 'True' }]);
  expect(await call('POST api/v1/doctor-schedules/mark-delay', body, token)).toMatchObject({
    statusCode: 409,
  });
});

test("nobody changes the day of another's own practice", async () => {
  const token = await tokenOf(ROHAN);
  const own = practice.records.services.find(
    ({ doctor_id, clinic_id }) => doctor_id === ANANYA && clinic_id === '',
  )!;
  const schedule = practice.records.schedules.find(({ service_id }) => service_id === own.id)!;
  const times = { start_time: '10:00:00', end_time: '12:00:00' };
  const body = { schedule_id: schedule.id, date: today(), ...times };
  const replies = await Promise.all([
    call('POST api/v1/create_update_delay_schedules', body, token),
    call('POST doctor/update-room-status', { doctor_id: ANANYA, room_status: 'in' }, token),
  ]);
  expect(replies.map(({ statusCode }) => statusCode)).toEqual([403, 403]);
});
