/** @jest-environment node */
import { testBackend } from '../testClient';

const { practice, call, lastCode } = testBackend();
const phone_no = '+919876500001';

it('takes each code once, and only so many wrong ones', async () => {
  const login = (user_otp?: string) =>
    call('POST auth/login-rev2', { phone_no, user_type: 'doctor', user_otp });
  await call('POST public/send-otp', { phone_no, user_type: 'doctor' });
  const code = lastCode();
  expect(await login('000000')).toMatchObject({
    statusCode: 513,
    message: expect.stringContaining('4 attempts remaining'),
  });
  expect(await login(code)).toMatchObject({ statusCode: 200, user: { user_id: '2001' } });
  expect(await login(code)).toMatchObject({ statusCode: 513 });

  await call('POST public/send-otp', { phone_no, user_type: 'doctor' });
  for (let tries = 0; tries < 5; tries += 1) await login('000000');
  expect(await login(lastCode())).toMatchObject({ statusCode: 513 });
});

it('pauses after wrong passwords, also for the right one', async () => {
  const login = (password: string) =>
    call('POST auth/login-rev2', { phone_no, user_type: 'doctor', password });
  for (let tries = 0; tries < 5; tries += 1) {
    expect(await login('wrong1')).toMatchObject({ statusCode: 510 });
  }
  expect(await login('namaste')).toMatchObject({ statusCode: 429 });
  practice.clock.moveBy(11 * 60_000);
  expect(await login('namaste')).toMatchObject({ statusCode: 200 });
});

it('pauses after too many codes', async () => {
  const send = () => call('POST public/send-otp', { phone_no, user_type: 'doctor' });
  for (let codes = 0; codes < 10; codes += 1) await send();
  practice.clock.moveBy(9 * 60_000);
  expect(await send()).toMatchObject({ statusCode: 429 });
  practice.clock.moveBy(2 * 60_000);
  for (const _ of [1, 2]) expect(await send()).toMatchObject({ statusCode: 200 });
});

it('finds out which kind of user a number belongs to', async () => {
  const cases: [phone: string, operation: string, reply: object][] = [
    ['9876500011', 'public/staff-send-otp', { statusCode: 200, password_set: '1' }],
    ['9876500001', 'public/staff-send-otp', { statusCode: 202 }],
    ['9876500004', 'public/send-otp', { statusCode: 200, password_set: '0' }],
    ['9876500006', 'public/send-otp', { statusCode: 500 }],
    ['9876500006', 'public/send-onboard-doctor-OTP', { onboard_application_id: '700006' }],
    ['9811111111', 'public/send-onboard-doctor-OTP', { onboard_application_id: 'NULL' }],
    ['9876500022', 'pharmacies/api/v1/pharmacist-otp', { statusCode: 200, password_set: 0 }],
    // Whose login would go on opening the staff's side.
    ['9876500011', 'public/send-onboard-doctor-OTP', { statusCode: 400 }],
    ['9811111111', 'pharmacies/api/v1/pharmacist-otp', { statusCode: 403 }],
  ];
  for (const [phone, operation, reply] of cases) {
    const body = { phone_no: `+91${phone}`, login_type: 'password' };
    expect(await call(`POST ${operation}`, body)).toMatchObject({ http: 200, ...reply });
  }
});

it('lets a new doctor register with the code that proved the number', async () => {
  const body = { phone_no: '+919811111111', user_otp: '', new_password: 'secret1' };
  await call('POST public/send-onboard-doctor-OTP', { phone_no: body.phone_no });
  body.user_otp = lastCode()!;
  const proved = await call('POST doctor/webinar-login', body, '');
  expect(proved).toMatchObject({ statusCode: 200, user: { id_token: '' } });
  const form = {
    phone_no: body.phone_no,
    otp: body.user_otp,
    password: 'secret1',
    first_name: 'Tara',
    last_name: 'Bose',
    degree: 'MBBS',
    specialization: 'Dentist',
    email: 'tara@mail.example',
    zipcode: '411038',
  };
  const { user } = await call('POST public/save-new-doctor-details', form, '');
  expect(await call('GET clinic/get-all-clinic-list', {}, user.id_token)).toMatchObject({
    statusCode: 200,
  });
  expect(await call('POST public/save-new-doctor-details', form, '')).toMatchObject({
    statusCode: 400,
  });
  const login = { phone_no: body.phone_no, password: 'secret1' };
  expect(await call('POST doctor/webinar-login', login, '')).toMatchObject({ statusCode: 200 });

  // Nobody signs in anew when approved.
  const visit = practice.records.appointments.find(({ consultation_type }) => !consultation_type)!;
  Object.assign(visit, { doctor_id: user.user_id, status: 'confirmed' });
  const meet = () => call('POST user/start-meeting', { appointment_id: visit.id }, user.id_token);
  expect((await meet()).statusCode).toBe(403);
  practice.records.doctors.get(user.user_id)!.is_partial = false;
  expect((await meet()).statusCode).toBe(200);
});

it('knows a mother by her own name, though her first booking is for her child', async () => {
  const phone_no = '+919845099999';
  const signIn = async () => {
    await call('POST public/send-otp', { phone_no, user_type: 'patient' });
    const code = { phone_no, user_type: 'patient', user_otp: lastCode() };
    return (await call('POST auth/login-rev2', code)).user;
  };
  const booking = {
    consultation_type: 2,
    meeting_id: 'instant-new',
    name: 'Ira Nair',
    dob: '2020-02-01',
    registration_type: 1,
    caregiverName: 'Asha Nair',
    is_accept_terms: true,
  };
  const { id_token } = await signIn();
  await call('POST patient/book-appointment-add-details-rev3', booking, id_token);
  const { appointments } = practice.records.orders.all().at(-1)!;
  expect(appointments[0].journey).toMatchObject([{ action: 'booked', by: 'Asha Nair' }]);
  expect(await signIn()).toMatchObject({ full_name: 'Asha Nair' });
});

it('lets a guest into one appointment only', async () => {
  const visits = practice.records.appointments;
  const invited = visits.find(({ receiver }) => receiver !== null)!;
  const receiver_phone_no = invited.receiver?.phone_no;
  const { receiver_id } = await call('POST public/receiver-OTP-generation', {
    receiver_phone_no,
  });
  const proof = { receiver_phone_no, receiver_id, OTP: lastCode(), appointment_id: invited.id };
  const { user } = await call('POST auth/receiver-OTP-validation', proof);
  const open = (appointment_id?: string) =>
    call('POST patient/get_appointment_by_id', { appointment_id }, user.authorization_token);
  expect(await open(invited.id)).toMatchObject({ statusCode: 200, data: [{ id: invited.id }] });
  const other = visits.find(({ id }) => id !== invited.id)!;
  expect(await open(other.id)).toMatchObject({ statusCode: 403 });
});
