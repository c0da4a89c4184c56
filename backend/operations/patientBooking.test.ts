import { orderFor } from '../bookings';
import { addDays, dayOf } from '../dates';
import { linkedAppointments } from '../seed/orders';
import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();

const SUNITA = '9845023817';
const ARIF = '9845011246';

async function patient(phone: string) {
  const token = await tokenOf(phone, 'patient');
  const ask = (path: string, body: object) => call(`POST ${path}`, body, token);
  const wish = { doctor_id: '2004', consultation_type: '5' };
  const date = addDays(dayOf(practice.clock.now()), 40);
  const { data } = await ask('public/get-booking-slots-by-doctor-id-rev1', { ...wish, date });
  const book = (more = {}) =>
    ask('patient/book-appointment-add-details-rev3', {
      ...wish,
      appointment_slot_id: data.time_slots[0].id,
      name: 'Ravi',
      dob: '2016-02-01',
      is_accept_terms: true,
      ...more,
    });
  const pay = async (appointment_id: string) => {
    const order = practice.records.orders.find(
      ({ appointments }) => appointments[0].id === appointment_id,
    );
    return ask('patient/match-payu-hash-response', { transaction_id: order?.txnid });
  };
  return { ask, book, pay };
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

test('a link whose appointment is over says so', async () => {
  practice.clock.moveBy(3 * 86_400_000);
  const { ask } = await patient(SUNITA);
  const appointment_id = linkedAppointments.inClinic;
  const reply = await ask('patient/get-payment-summary-inclinic', { appointment_id });
  expect(reply.statusCode).toBe(507);
});
