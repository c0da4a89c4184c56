import { orderFor } from '../booking/bookings';
import { nextOpenSlot, type Slot, serviceNamed } from '../booking/slots';
import { addDays, dayOf, momentOf, msOf } from '../dates';
import { linkedAppointments } from '../seed/orders';
import { testBackend } from '../testClient';

const { practice, call, tokenOf, lastCode } = testBackend();

const SUNITA = '9845023817';
const ARIF = '9845011246';
const IYER = '9876500001';
const MINUTE = 60_000;
const DAY = 86_400_000;
const instant = { consultation_type: 2, meeting_id: 'instant-new' };
const inDays = (days: number) => addDays(dayOf(practice.clock.now()), days);

async function patient(phone: string) {
  const token = await tokenOf(phone, 'patient');
  const ask = (path: string, body: object) => call(`POST ${path}`, body, token);
  const wish = { doctor_id: '2004', consultation_type: '5' };
  const date = inDays(40);
  const slots = async () =>
    (await ask('public/get-booking-slots-by-doctor-id-rev1', { ...wish, date })).data.time_slots;
  const [first] = await slots();
  const book = (more = {}) =>
    ask('patient/book-appointment-add-details-rev3', {
      ...wish,
      appointment_slot_id: first.id,
      name: 'Ravi',
      dob: '2016-02-01',
      is_accept_terms: true,
      ...more,
    });
  const pay = async (appointment_id: string) => {
    const { orders, endedOrders } = practice.records;
    const order = [...orders.all(), ...endedOrders.all()].find(
      ({ appointments }) => appointments[0].id === appointment_id,
    );
    return ask('patient/match-payu-hash-response', { transaction_id: order?.txnid });
  };
  const price = (appointment_id: string) =>
    ask('public/get-calculated-hash_rev1', { appointment_id });
  return { ask, slots, book, price, pay };
}

test('a slot is held for whoever pays, booked once, and paid once', async () => {
  const [sunita, arif] = [await patient(SUNITA), await patient(ARIF)];
  const { appointment_id } = await sunita.book();
  expect(practice.records.appointments.get(appointment_id)).toBeUndefined();
  expect(await arif.book()).toMatchObject({ statusCode: 504 });
  expect(await arif.pay(appointment_id)).toMatchObject({ statusCode: 403 });

  const { RequestData } = await sunita.ask('public/get-calculated-hash_rev1', { appointment_id });
  expect(RequestData).toMatchObject({
    amount: 529.5,
    doctor_fee: 500,
    convenience_fee: 25,
    gst_on_convenience_fee: 4.5,
    productinfo: expect.stringMatching(/^\d{4}-\d\d-\d\d\|{3}09:00\|{3}09:15\|{3}Dr. Sandeep/),
  });
  await sunita.pay(appointment_id);
  expect(await sunita.pay(appointment_id)).toMatchObject({ statusCode: 200 });
  expect(practice.records.appointments.get(appointment_id)?.payment.transactions).toHaveLength(1);
  const details = await sunita.ask('api/v1/patient/appointments/details', { appointment_id });
  expect(details).toMatchObject({ payment_status: 'Paid', amount: 529.5 });
});

test('who books the own slot again before paying replaces the order, unless it is refused', async () => {
  const sunita = await patient(SUNITA);
  const first = await sunita.book();
  const unposted = { prev_prescription: [{ name: 'Scan.pdf', value: 'nowhere' }] };
  expect(await sunita.book(unposted)).toMatchObject({ statusCode: 504 });
  expect(orderFor(practice.records, first.appointment_id)).toBeDefined();

  const second = await sunita.book({ purpose_of_appointment: 'Cough' });
  expect(orderFor(practice.records, first.appointment_id)).toBeUndefined();
  expect(await sunita.pay(second.appointment_id)).toMatchObject({ statusCode: 200 });
  expect(await sunita.book()).toMatchObject({ statusCode: 504 });
});

test('a hold runs out, and who comes too late gets neither the slot nor a second account', async () => {
  const [sunita, arif] = [await patient(SUNITA), await patient(ARIF)];
  await sunita.book();
  practice.clock.moveBy(21 * 60_000);
  const late = await sunita.book();
  practice.clock.moveBy(21 * 60_000);
  await arif.pay((await arif.book()).appointment_id);
  expect(await sunita.pay(late.appointment_id)).toMatchObject({ statusCode: 510 });
  const { patient_accounts } = await sunita.ask('user/get-patient-accounts-rev2', {});
  expect(patient_accounts).toHaveLength(4);
});

test('whom the desk knows by age only stays one person, unless a namesake is much younger', async () => {
  const { ask, book } = await patient(SUNITA);
  const { patientAccounts } = practice.records;
  const kamala = {
    ...patientAccounts.get('40011')!,
    id: 'kamala',
    patient_name: 'Kamala Kulkarni',
  };
  const told = { patient_dob: '', patient_age: '62 years 0 months 0 days', age_told_on: inDays(0) };
  patientAccounts.add({ ...kamala, ...told });
  const bookFor = async (years: number) => {
    const dob = inDays(-Math.round((years + 0.5) * 365.25));
    await book({ name: 'Kamala Kulkarni', dob });
    return (await ask('user/get-patient-accounts-rev2', {})).patient_accounts.length;
  };
  expect([await bookFor(62), await bookFor(8)]).toEqual([4, 5]);
});

test('a form that began empty takes nothing off who is known elsewhere, and a prefilled one what was emptied', async () => {
  const { ask, book } = await patient(SUNITA);
  const known = practice.records.patientAccounts.get('40011')!;
  const { email, patient_address, patient_pincode, patient_name: name, patient_dob: dob } = known;
  const details = () => [known.email, known.patient_address, known.patient_pincode];
  const form = { name, dob, patient_pincode };
  const correct = (appointment_id: string, more = {}) =>
    ask('patient/update-consult-details', { ...form, appointment_id, ...more });

  const first = await book(form);
  expect(details()).toEqual([email, patient_address, patient_pincode]);
  await correct(first.appointment_id, { purpose_of_appointment: 'Fever' });
  expect(details()).toEqual([email, patient_address, patient_pincode]);
  await correct(first.appointment_id, { patient_pincode: '400058' });
  expect(details()).toEqual([email, '', '400058']);

  const chosen = { ...form, email, patient_address, patient_account_id: known.id };
  const { appointment_id } = await book(chosen);
  expect(details()).toEqual([email, patient_address, patient_pincode]);
  await correct(appointment_id);
  expect(details()).toEqual(['', '', patient_pincode]);
});

test('what somebody new does in the first session bears their name', async () => {
  const phone_no = '+919845099999';
  await call('POST public/send-otp', { phone_no, user_type: 'patient' });
  const code = { phone_no, user_type: 'patient', user_otp: lastCode() };
  const { user } = await call('POST auth/login-rev2', code);
  const booking = { ...instant, name: 'Asha Nair', dob: '1990-02-01', is_accept_terms: true };
  const path = 'POST patient/book-appointment-add-details-rev3';
  const { appointment_id } = await call(path, booking, user.id_token);
  const { appointment } = orderFor(practice.records, appointment_id)!;
  expect(appointment.journey).toMatchObject([{ action: 'booked', by: 'Asha Nair' }]);
});

test.each([
  [
    'another has got its slot',
    { statusCode: 510, message: 'This slot is already booked' },
    async () => {
      practice.clock.moveBy(21 * MINUTE);
      const arif = await patient(ARIF);
      await arif.pay((await arif.book()).appointment_id);
    },
  ],
  [
    'the doctor has closed its slot',
    { statusCode: 510, message: 'This slot is no longer available' },
    async () => {
      const { id } = serviceNamed(practice.records, { doctor_id: '2004', consultation_type: 5 })!;
      const period = { date: inDays(40), start_time: '09:00:00', end_time: '09:15:00' };
      practice.records.closedSlots.add({ id: 'closed', service_id: id, ...period });
      practice.clock.moveBy(21 * MINUTE);
    },
  ],
  [
    'it has begun',
    { statusCode: 510, message: 'This slot is no longer available' },
    async () => practice.clock.moveTo(msOf(`${inDays(40)} 09:00:00`)),
  ],
  [
    'its day is over',
    { statusCode: 507, message: 'The time of this appointment has passed' },
    async () => practice.clock.moveBy(41 * DAY),
  ],
  [
    'the doctor waits no longer',
    { statusCode: 507, message: 'The time of this appointment has passed' },
    async () => practice.clock.moveBy(60 * MINUTE),
    instant,
  ],
  [
    'the doctor has cancelled',
    { statusCode: 410, message: 'This consultation was cancelled' },
    async () => {
      const body = { instant_consult_id: instant.meeting_id, is_cancelled: true };
      await call('POST doctor/instant_consultation_status', body, await tokenOf(IYER));
    },
    instant,
  ],
  [
    'the doctor is away that day',
    { statusCode: 410, message: 'The doctor is on vacation on this day' },
    async () => {
      const days = { start_date: inDays(40), end_date: inDays(41) };
      const priya = practice.records.staff.get('5003')!;
      priya.permission = { ...priya.permission, upcoming_vacation_allow: true };
      const staff = await tokenOf('9876500013', 'staff');
      await call('POST doctor/create-vacation', { doctor_id: '2004', ...days }, staff);
    },
  ],
])(
  'a page that is still open can neither begin nor end a payment once %s',
  async (_, no, happens, wish: object = {}) => {
    const sunita = await patient(SUNITA);
    const { appointment_id } = await sunita.book(wish);
    await happens();
    expect(await sunita.price(appointment_id)).toMatchObject(no);
    expect(await sunita.pay(appointment_id)).toMatchObject(no);
    expect(practice.records.appointments.get(appointment_id)).toBeUndefined();
  },
);

test('nobody’s instant consultation is cancelled in the checkout', async () => {
  const { book, price, pay } = await patient(SUNITA);
  const { appointment_id } = await book(instant);
  await price(appointment_id);
  const body = { instant_consult_id: instant.meeting_id, is_cancelled: true };
  const reply = await call('POST doctor/instant_consultation_status', body, await tokenOf(IYER));
  expect(reply.statusCode).toBe(409);
  expect(await pay(appointment_id)).toMatchObject({ statusCode: 200 });
});

test('who asks for the price can end the payment, though the hold would have run out', async () => {
  const [sunita, arif] = [await patient(SUNITA), await patient(ARIF)];
  const { appointment_id } = await sunita.book();
  practice.clock.moveBy(25 * MINUTE);
  await sunita.price(appointment_id);
  practice.clock.moveBy(8 * MINUTE);
  expect(await arif.book()).toMatchObject({ statusCode: 504 });
  expect(await sunita.pay(appointment_id)).toMatchObject({ statusCode: 200 });
});

test('a slot is open to the login that holds it, and is that relative’s who pays first', async () => {
  const [sunita, arif] = [await patient(SUNITA), await patient(ARIF)];
  const states = async () =>
    [await sunita.slots(), await arif.slots()].map(([first]) => first.patient_status);
  const ravis = await sunita.book();
  expect(await states()).toEqual([0, 1]);
  const meeras = await sunita.book({ name: 'Meera', dob: '2018-05-04' });
  expect(await sunita.pay(ravis.appointment_id)).toMatchObject({ statusCode: 200 });
  expect(await states()).toEqual([1, 1]);
  expect(await sunita.price(meeras.appointment_id)).toMatchObject({ statusCode: 410 });
});

test('a patient moves a follow-up only within its days', async () => {
  const { ask, pay } = await patient(SUNITA);
  const { records } = practice;
  const who = { patient_id: '4001', patient_account_id: '40011' };
  const wish = { doctor_id: '2001', clinic_id: '', consultation_type: 1 };
  const service = serviceNamed(records, wish)!;
  const { follow_up_end_date: end } = await ask('patient/follow-up-validity-checking-rev1', {
    ...wish,
    ...who,
  });
  const slotOn = (day: string) => nextOpenSlot(records, service, day, { now: inDays(0) })!;
  const { appointment_id } = await ask('patient/book-appointment-add-details-rev3', {
    ...wish,
    ...who,
    appointment_slot_id: slotOn(inDays(2)).id,
    name: 'Sunita Kulkarni',
    dob: '1985-11-02',
    is_accept_terms: true,
  });
  await pay(appointment_id);
  const moveTo = async ({ id, date }: Slot) => {
    const slot = { appointment_slot_id: id, appointment_date: date };
    const reply = await ask('patient/reschedule-appointment-rev1', { appointment_id, ...slot });
    return reply.statusCode;
  };
  expect(await moveTo(slotOn(inDays(3)))).toBe(200);
  expect(await moveTo(slotOn(addDays(end, 1)))).toBe(409);
});

test('nobody books, changes or pays for another login’s patient', async () => {
  const arif = await patient(ARIF);
  const sunitas = { patient_account_id: '40011', appointment_id: linkedAppointments.inClinic };
  expect(await arif.book(sunitas)).toMatchObject({ statusCode: 403 });
  for (const path of [
    'public/update-patient-details',
    'patient/follow-up-validity-checking-rev1',
    'patient/get-payment-summary-inclinic',
    'patient/update-consult-details',
    'patient/get_appointment_by_id',
  ]) {
    expect([path, (await arif.ask(path, sunitas)).statusCode]).toEqual([path, 403]);
  }
});

test('a name that a patient corrects reaches the doctor’s open day', async () => {
  const { ask } = await patient(SUNITA);
  const day = { doctor_ids: ['2001'], clinic_id: null, appointment_date: inDays(0) };
  practice.clock.moveBy(MINUTE);
  const timestamp = momentOf(practice.clock.now());
  await ask('public/update-patient-details', { patient_account_id: '40011', patient_name: 'Asha' });
  const refresh = 'POST api/v1/doctor/appointments-refresh';
  const { appointments } = await call(refresh, { ...day, timestamp }, await tokenOf(IYER));
  expect(appointments).toMatchObject([{ patient_name: 'Asha' }]);
});

test('a relative to whom the desk has sent the link pays by it, once', async () => {
  const { ask } = await patient(ARIF);
  const appointment_id = linkedAppointments.inClinic;
  const summary = () => ask('patient/get-payment-summary-inclinic', { appointment_id });
  expect(await summary()).toMatchObject({ statusCode: 403 });
  const desk = await tokenOf('9876500012', 'staff');
  const sent = { appointment_id, phone_no: `+91${ARIF}` };
  await call('POST clinic/inclinic-send-sms', sent, desk);

  expect((await summary()).data.patient_name).toBe('Sunita Kulkarni');
  const { RequestData } = await ask('clinic/get-calculated-hash-inclinic', { appointment_id });
  await ask('patient/match-payu-hash-response', { transaction_id: RequestData.txnid });
  expect(practice.records.appointments.get(appointment_id)?.payment.transactions).toHaveLength(1);
  expect(await summary()).toMatchObject({ statusCode: 509 });
});

test('an old link to a cancelled visit tells that it was cancelled', async () => {
  const { ask, book, pay } = await patient(SUNITA);
  const { appointment_id } = await book();
  await pay(appointment_id);
  practice.records.appointments.get(appointment_id)!.status = 'cancelled';
  for (const path of ['get-payment-summary-inclinic', 'get_physical_appointment_by_id']) {
    expect(await ask(`patient/${path}`, { appointment_id })).toMatchObject({
      statusCode: 410,
      message: 'This appointment was cancelled',
    });
  }
  const visit = practice.records.appointments.get(appointment_id)!;
  visit.order_id = 'laboratory';
  practice.records.appointments.add({ ...visit, id: 'other', status: 'confirmed' });
  const rest = await ask('patient/get-payment-summary-inclinic', { appointment_id });
  expect(rest.statusCode).toBe(509);
});

test('an instant consultation shortly before midnight has its whole quarter of an hour', async () => {
  practice.clock.moveTo(msOf(`${dayOf(practice.clock.now())} 23:58:00`));
  const { book } = await patient(SUNITA);
  const { appointment_id } = await book({ consultation_type: 2, meeting_id: 'instant-new' });
  const { appointment } = orderFor(practice.records, appointment_id)!;
  expect(appointment).toMatchObject({ start_time: '23:44:00', end_time: '23:59:00' });
});

test.each([
  ['10:05', 200],
  ['10:15', 507],
])(
  'what the desk has booked for 10:00 can be paid for in the waiting room: at %s %d',
  async (time, code) => {
    practice.clock.moveTo(msOf(`${inDays(2)} ${time}:00`));
    const { ask } = await patient(SUNITA);
    const appointment_id = linkedAppointments.inClinic;
    // The summary, and before it the link to a call.
    for (const path of ['get-payment-summary-inclinic', 'get_physical_appointment_by_id']) {
      expect((await ask(`patient/${path}`, { appointment_id })).statusCode).toBe(code);
    }
  },
);
