import { maskSecrets } from '../../app/services/mask';
import { addDays, dayOf, msOf } from '../dates';
import { testBackend } from '../testClient';

const { call, tokenOf, lastCode, practice } = testBackend();

test.each(['2026-03-18 00:02:00', '2026-03-22 13:20:00', '2026-07-04 23:57:00'])(
  'at %s the family has a call to join, visits to come and a prescription to read',
  async (moment) => {
    practice.clock.runFrom(msOf(moment));
    practice.reset();
    const token = await tokenOf('9845023817', 'patient');
    const ask = (path: string, body = {}) => call(`POST ${path}`, body, token);

    expect((await ask('patient/get-active-card-details')).data).toMatchObject({
      appointment_type: 'online',
      appointment_date: moment.slice(0, 10),
      doctor_name: 'Dr. Ananya Iyer',
    });
    const coming = await ask('patient/get-upcoming-appointments-rev1');
    expect(coming.upcoming_appointments.length).toBeGreaterThan(3);

    const past = await ask('patient/get-past-appointments-rev1', { rows_per_page: 100 });
    const rows: Record<string, string>[] = past.past_appointments;
    expect(new Set(rows.map(({ patient_id }) => patient_id))).toEqual(new Set(['4001']));
    const seen = rows.find(
      ({ start_time, doctor_id }) => doctor_id + start_time === '200318:00:00+05:30',
    )!;
    expect(seen.is_follow_up).toBe('False');
    expect(seen.appointment_end_date_time).toMatch(/ 18:\d\d:00\+05:30$/);
    const read = await ask('user/view-prescription-rev1', { appointment_id: seen.id });
    expect(read.prescription_data.textual.e_prescription_url).toBeTruthy();

    const stranger = await tokenOf('9845011246', 'patient');
    const details = 'POST api/v1/patient/appointments/details';
    expect(await call(details, { appointment_id: seen.id }, stranger)).toMatchObject({
      statusCode: 403,
    });
  },
);

test.each([
  ['call', 0],
  ['visit at the clinic', 5],
] as const)('a %s that nobody has ended is a checkup from the next day on', async (_, type) => {
  const token = await tokenOf('9845023817', 'patient');
  const ask = (path: string, body = {}) => call(`POST ${path}`, body, token);
  const checkups = async (): Promise<Record<string, string>[]> =>
    (await ask('patient/get-past-appointments-rev1')).past_appointments;
  const [{ id }] = await checkups();
  Object.assign(practice.records.appointments.get(id)!, {
    appointment_date: addDays(dayOf(practice.clock.now()), -1),
    consultation_type: type,
    status: 'in progress',
  });

  const seen = (await checkups()).find((each) => each.id === id);
  expect(seen).toMatchObject({ rebooking_available: 'True' });
  const details = await ask('api/v1/patient/appointments/details', { appointment_id: id });
  expect(details.status).toBe('completed');
  // The doctor looks it up during the next call.
  expect((await ask('user/list-appointments')).categories).toContainEqual(
    expect.objectContaining({ id }),
  );
});

test('a paid instant consultation stands before every other call of the family', async () => {
  const { appointments } = practice.records;
  const token = await tokenOf('9845023817', 'patient');
  const active = async () =>
    (await call('POST patient/get-active-card-details', {}, token)).data.appointment_id;
  const other = appointments.get(await active())!;
  other.status = 'in progress';
  const instant = {
    ...other,
    id: 'instant',
    consultation_type: 2 as const,
    status: 'confirmed' as const,
  };
  appointments.add(instant);
  expect(await active()).toBe('instant');
  appointments.add({ ...instant, status: 'completed' });
  expect(await active()).toBe(other.id);
});

test('a health ID is given only for its codes, and none of it is left in a log', async () => {
  const exchanged: unknown[] = [];
  const ask = async (path: string, body: object) => {
    const reply = await call(`POST abha/v1/${path}`, body);
    exchanged.push(body, reply);
    return reply;
  };
  const aadhar_number = '234123412346';
  const { txnId: txnid } = await ask('user/enroll', { aadhar_number });
  const otp = lastCode();
  const mobile = { txnid, mobile_number: '9845023817' };
  expect((await ask('patients/link-mobile', mobile)).statusCode).toBe(403);
  expect((await ask('enroll/verify-otp', { txnid, otp: '000000' })).statusCode).toBe(513);
  const { patient_master_id: id } = await ask('enroll/verify-otp', { txnid, otp });
  await ask('patients/link-mobile', mobile);
  const { accounts } = await ask('patients/verify-otp', { txnid, otp: lastCode() });
  await ask(`patients/${id}/add-address`, { txnid, abha_address: 'sunita.kulkarni' });
  const { content } = await ask(`patients/${id}/docu-download`, { txnid, type: 'card' });
  expect(Buffer.from(content, 'base64').toString()).toContain(accounts[0].ABHANumber);

  const logged = JSON.stringify(exchanged, maskSecrets);
  const secrets = [
    aadhar_number,
    `"${otp}"`,
    accounts[0].ABHANumber,
    content.slice(0, 40),
    'sunita.k',
  ];
  expect(secrets.filter((secret) => logged.includes(secret))).toEqual([]);

  const again = await ask('user/enroll', { aadhar_number });
  const early = await ask(`patients/${id}/docu-download`, { txnid: again.txnId });
  expect(early.statusCode).toBe(403);
  const known = await ask('enroll/verify-otp', { txnid: again.txnId, otp: lastCode() });
  expect(known).toMatchObject({ isNew: false, patient_master_id: id });
});
