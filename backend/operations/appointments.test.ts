/** @jest-environment node */
import { addDays, momentOf, msOf } from '../dates';
import type { Appointment } from '../records';
import { testBackend } from '../testClient';

const ANANYA = '2001';
const { practice, call, tokenOf } = testBackend();

const today = () => momentOf(practice.clock.now()).slice(0, 10);
const todays = (status: Appointment['status']) =>
  practice.records.appointments.where(
    (each) =>
      each.doctor_id === ANANYA &&
      !each.clinic_id &&
      each.appointment_date === today() &&
      each.status === status &&
      each.consultation_type > 3,
  );

it('moves an appointment to the slot that it proposed, and tells the day that it left', async () => {
  const token = await tokenOf('9876500001');
  const [moved] = todays('confirmed');
  const since = momentOf(practice.clock.now());
  const body = { appointment_id: moved.id, doctor_id: 'somebody else' };
  const { date, time } = await call('POST doctor/auto-reschedule', body, token);
  await call('POST doctor/auto-reschedule', { ...body, is_confirm: true }, token);
  expect(`${moved.appointment_date} ${moved.start_time}`).toBe(`${date} ${time}:00`);

  const changes = await call(
    'POST api/v1/doctor/appointments-refresh',
    { doctor_ids: [ANANYA], clinic_id: null, appointment_date: today(), timestamp: since },
    token,
  );
  const change = changes.appointments.find((each: any) => each.appointment_id === moved.id);
  expect(change).toMatchObject({ appointment_date: date });
});

it('tells who asks only of a running consultation that they may end', async () => {
  const [inside] = todays('in progress');
  for (const each of practice.records.appointments.all()) {
    if (each.status === 'in progress' && each !== inside) each.status = 'completed';
  }
  const ask = async (token: string) =>
    call('POST doctor/check-for-appointment', { doctor_id: ANANYA }, token);
  expect(await ask(await tokenOf('9876500001'))).toMatchObject({
    data: { appointment_id: inside.id },
  });
  const nothing = { statusCode: 200, ongoing_appointment: false };
  expect(await ask(await tokenOf('9876500012', 'staff'))).toMatchObject(nothing);

  // The desk sends the next patient in while the doctor is in a call, and then while that is on hold.
  const desk = await tokenOf('9876500011', 'staff');
  const room = jest.spyOn(practice.rooms, 'present').mockReturnValue(['doctor', 'patient']);
  expect(await ask(desk)).toMatchObject(nothing);
  expect(await ask(await tokenOf('9876500001'))).toMatchObject({ ongoing_appointment: true });
  room.mockReturnValue(['patient']);
  expect(await ask(desk)).toMatchObject({ ongoing_appointment: true });
  room.mockRestore();
});

it('knows a consultation that runs past midnight, but not one whose end was forgotten', async () => {
  const token = await tokenOf('9876500001');
  const [inside] = todays('in progress');
  for (const each of practice.records.appointments.all()) {
    if (each.status === 'in progress' && each !== inside) each.status = 'completed';
  }
  const before = today();
  Object.assign(inside, { start_time: '19:00:00', end_time: '19:15:00' });
  inside.journey = [{ action: 'consultation started', at: `${before} 23:50:00`, by: 'Dr. Iyer' }];
  const known = async (time: string) => {
    practice.clock.moveTo(msOf(`${addDays(before, 1)} ${time}`));
    const body = { doctor_id: ANANYA, appointment_date: today() };
    const card = await call('POST doctor/get-active-card-details-rev1', body, token);
    const question = await call('POST doctor/check-for-appointment', body, token);
    return [card, question].map(({ data }) => data?.appointment_id === inside.id);
  };
  expect(await known('00:10:00')).toEqual([true, true]);
  expect(await known('05:00:00')).toEqual([false, false]);
});

it('calls the next patient of the queue in when the one inside leaves', async () => {
  const token = await tokenOf('9876500001');
  const [inside] = todays('in progress');
  const [next, ...others] = todays('checked in').sort((a, b) => a.rank - b.rank);
  const { statusCode } = await call(
    'POST api/v1/appointment/call-next-appt',
    { appointment_id: inside.id, doctor_ids: [ANANYA], clinic_id: null },
    token,
  );
  expect(statusCode).toBe(200);
  expect([inside.status, next.status]).toEqual(['completed', 'in progress']);
  for (const { status } of others) expect(status).toBe('checked in');
});

it("keeps other practices' patients to themselves", async () => {
  const token = await tokenOf('9876500002');
  const [{ id }] = todays('confirmed');
  const day = { doctor_ids: [ANANYA], clinic_id: null, appointment_date: today() };
  expect(await call('POST doctor/mark-no-show', { appointment_id: id }, token)).toMatchObject({
    statusCode: 403,
  });
  expect(await call('POST api/v1/doctor/appointments', day, token)).toMatchObject({
    appointments: [],
  });
});
