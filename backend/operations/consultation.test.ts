import { WebSocket } from 'ws';
import { isFreeAt, serviceNamed } from '../booking/slots';
import { addMinutes, momentOf, msOf, startOf } from '../dates';
import { testBackend } from '../testClient';

const { backend, practice, call, tokenOf } = testBackend();

async function meeting() {
  const { records } = practice;
  const visit = records.appointments.find(({ receiver }) => receiver !== null)!;
  const account = records.patientAccounts.get(visit.patient_account_id)!;
  const patient = practice.signIn.openSession({
    role: 'patient',
    id: account.patient_id,
    name: '',
  });
  const doctor = await tokenOf('9876500001');
  const as = (token: string) => (path: string) =>
    call(`POST ${path}`, { appointment_id: visit.id }, token);
  return {
    visit,
    doctor: as(doctor),
    patient: as(patient),
    stranger: as(await tokenOf('9876500002')),
  };
}

const enters = (room: string, token: string) =>
  new Promise((resolve) => {
    const address = `${backend.url.replace('http', 'ws')}/room?room=${room}&token=${token}`;
    const socket = new WebSocket(address);
    socket.on('open', () => resolve(true)).on('error', () => resolve(false));
  });

it('lets only its participants into a room, and nobody after the end', async () => {
  const { visit, doctor, patient, stranger } = await meeting();
  expect((await stranger('user/start-meeting')).statusCode).toBe(403);
  const { token, actual_start_time } = await patient('user/start-meeting');
  expect(actual_start_time).toBe('');
  expect(await enters(visit.id, token)).toBe(true);
  expect(await enters('1', token)).toBe(false);
  expect(await enters(visit.id, 'guessed')).toBe(false);

  expect(await enters(visit.id, (await doctor('user/start-meeting')).token)).toBe(true);
  expect((await patient('doctor/end-meeting')).statusCode).toBe(518);
  await doctor('doctor/end-meeting');
  expect(await enters(visit.id, token)).toBe(false);
  expect((await patient('user/start-meeting')).statusCode).toBe(409);
});

it('holds a call again that the doctor has opened by mistake, before its time', async () => {
  const { visit, doctor, patient } = await meeting();
  const start = startOf(visit);
  const at = (minutes: number) => practice.clock.moveTo(msOf(addMinutes(start, minutes)));
  for (const end of ['doctor/complete-consultation', 'doctor/end-meeting']) {
    at(-120);
    await doctor('user/start-meeting');
    visit.extended_end_time = '23:00:00';
    expect((await doctor(end)).statusCode).toBe(200);
    expect(visit).toMatchObject({ status: 'confirmed', extended_end_time: '' });
  }
  // Left open instead, it takes no time from the patient.
  await doctor('user/start-meeting');
  at(0);
  expect((await patient('user/start-meeting')).actual_start_time).toBe('');
  expect((await patient('doctor/end-meeting')).statusCode).toBe(518);
  expect((await doctor('user/start-meeting')).actual_start_time).toMatch(start.slice(0, 16));
  at(15);
  await doctor('doctor/end-meeting');
  expect(visit.status).toBe('completed');
});

it.each([
  ['late', 6, 21],
  ['early', -5, 15],
])('gives whoever comes %s the whole time, though the doctor was early', async (_, comes, ends) => {
  const { visit, doctor, patient } = await meeting();
  const at = (minutes: number) => practice.clock.moveTo(msOf(addMinutes(startOf(visit), minutes)));
  const endsItself = async () =>
    (
      await call(
        'POST doctor/end-meeting',
        { appointment_id: visit.id, is_manual_end: false },
        token,
      )
    ).statusCode;
  const token = await tokenOf('9876500001');
  at(-10);
  await enters(visit.id, (await doctor('user/start-meeting')).token);
  at(comes);
  expect(await endsItself()).toBe(518);
  await enters(visit.id, (await patient('user/start-meeting')).token);
  expect((await patient('user/start-meeting')).actual_start_time).toMatch(
    addMinutes(startOf(visit), comes).slice(0, 16),
  );
  at(ends - 1);
  expect(await endsItself()).toBe(518);
  at(ends);
  expect(await endsItself()).toBe(200);
});

it('refunds no call that was prescribed for after its early end', async () => {
  const { visit, doctor } = await meeting();
  practice.clock.moveTo(msOf(addMinutes(startOf(visit), -30)));
  await doctor('user/start-meeting');
  await doctor('doctor/end-meeting');
  await doctor('api/v1/doctor/edit-prescription');
  practice.clock.moveBy(24 * 3_600_000);
  await tokenOf('9876500001');
  expect(visit.status).toBe('completed');
});

it('completes a call that was held before its time, though the patient has left first', async () => {
  const { visit, doctor, patient } = await meeting();
  practice.clock.moveTo(msOf(addMinutes(startOf(visit), -30)));
  for (const side of [doctor, patient]) {
    await enters(visit.id, (await side('user/start-meeting')).token);
  }
  practice.rooms.close(visit.id, 'patient');
  await doctor('doctor/end-meeting');
  expect(visit.status).toBe('completed');
});

it('extends into a free slot only, counted from the real start', async () => {
  const { visit, doctor, patient } = await meeting();
  const others = practice.records.appointments.where(
    (each) => each !== visit && each.doctor_id === visit.doctor_id,
  );
  for (const each of others) each.status = 'cancelled';
  Object.assign(visit, { start_time: '11:00:00', end_time: '11:15:00' });
  const { appointment_date } = visit;
  Object.assign(others[0], {
    appointment_date,
    start_time: '11:30:00',
    end_time: '11:45:00',
    status: 'confirmed',
  });
  const start = (await doctor('user/start-meeting')).actual_start_time;
  expect((await patient('patient/check-extend-slot')).statusCode).toBe(404);

  await doctor('doctor/extend-appointment');
  // The answer was lost, and the doctor agrees once more.
  practice.clock.moveTo(msOf(addMinutes(start, 14)));
  expect((await doctor('doctor/extend-appointment')).statusCode).toBe(200);
  const { date, extend_time } = await patient('patient/check-extend-slot');
  expect(`${date} ${extend_time}`).toBe(`${addMinutes(start, 30)}+05:30`);
  practice.clock.moveTo(msOf(addMinutes(start, 25)));
  expect((await doctor('doctor/check-extend')).slot_extend).toBe(false);
  expect((await doctor('doctor/extend-appointment')).statusCode).toBe(409);
  practice.clock.moveTo(msOf(addMinutes(start, 30)));
  expect((await patient('doctor/end-meeting')).statusCode).toBe(200);
});

it('gives the same time neither to a call that goes on and a new patient, nor to one who is paying', async () => {
  const { visit, doctor } = await meeting();
  const { records, clock } = practice;
  const { doctor_id, appointment_date: date } = visit;
  for (const each of records.appointments.where((other) => other !== visit)) {
    if (each.doctor_id === doctor_id) each.status = 'cancelled';
  }
  Object.assign(visit, { start_time: '11:00:00', end_time: '11:15:00' });
  const next = { date, start_time: '11:15:00', end_time: '11:30:00' };
  const now = () => momentOf(clock.now());
  const isFree = () => isFreeAt(records, serviceNamed(records, visit)!, next, { now: now() });
  await doctor('user/start-meeting');

  const expires_at = addMinutes(now(), 5);
  records.slotHolds.add({ id: '1', doctor_id, ...next, holder: 'paying', expires_at });
  expect((await doctor('doctor/check-extend')).slot_extend).toBe(false);
  expect((await doctor('doctor/extend-appointment')).statusCode).toBe(409);
  records.slotHolds.remove('1');
  expect(isFree()).toBe(true);
  expect((await doctor('doctor/extend-appointment')).statusCode).toBe(200);
  expect(isFree()).toBe(false);
  await doctor('doctor/end-meeting');
  expect(isFree()).toBe(true);
});

it('shows a patient a prescription once it is shared: all of it but the notes', async () => {
  const { visit, doctor, patient } = await meeting();
  expect((await doctor('doctor/get-prescription-rev1')).statusCode).toBe(511);
  await doctor('api/v1/prescription');
  Object.assign(visit.prescription!.sections, {
    doctor_notes: 'Private',
    doctor_diagnosis: [
      { title: '', description: 'Gout' },
      { title: 'Anaemia', description: 'mild' },
    ],
    past_medical_history: [{ title: 'No known allergies' }],
    examinations: [{ title: 'Throat', description: 'congested' }],
  });
  expect(JSON.stringify(await doctor('doctor/get-prescription-rev1'))).toContain('Private');
  expect((await patient('user/view-prescription-rev1')).statusCode).toBe(511);
  visit.prescription!.status = 'shared';
  const seen = await patient('user/view-prescription-rev1');
  expect(seen.prescription_data.textual).toMatchObject({
    diagnosis: 'Gout<br>Anaemia: mild',
    relevance_history: 'Medical History: No known allergies',
    lab_results: [{ test: 'Throat', instruction: 'congested' }],
  });
  expect(JSON.stringify(seen)).not.toContain('Private');
});

it('believes a payment only with its appointment, and never cancels a paid link', async () => {
  const { visit } = await meeting();
  const token = await tokenOf('9876500001');
  const link = practice.records.instantLinks.get('instant-new')!;
  const body = { instant_consult_id: link.id, is_cancelled: true };
  const tracking = 'POST patient/patient_consult_tracking';
  link.steps_done = 4;
  expect((await call(tracking, body, token)).data.payment_complete).toBe(0);
  expect((await call(tracking, body, await tokenOf('9876500002'))).statusCode).toBe(403);
  link.appointment_id = visit.id;
  expect((await call(tracking, body, token)).data.payment_complete).toBe(1);
  expect((await call('POST doctor/instant_consultation_status', body, token)).statusCode).toBe(409);
});
