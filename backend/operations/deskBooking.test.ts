/** @jest-environment node */
import { addDays, dayOf } from '../dates';
import { serviceNamed, slotId } from '../slots';
import { testBackend } from '../testClient';

const { practice, call, tokenOf } = testBackend();
const BOOK = 'POST clinic/book-physical-appointment-add-details';
const UPDATE = 'POST clinic/update-inclinic-consultation';
const plan = { doctor_id: '2003', clinic_id: '610001' };

const desk = () => tokenOf('9876500012', 'staff');
const otherDesk = () => tokenOf('9876500011', 'staff');
const tomorrow = () => addDays(dayOf(practice.clock.now()), 1);

function booking(more: object = {}) {
  const service = serviceNamed(practice.records, { ...plan, consultation_type: 5 })!;
  return {
    ...plan,
    appointment_date: tomorrow(),
    appointment_slot_id: slotId(service, tomorrow(), '12:00:00'),
    patient_id: '4001',
    patient_account_id: '40011',
    phone_number: '9845023817',
    name: 'Sunita kulkarni',
    ...more,
  };
}

test('a draft keeps its slot from other desks, and cash confirms it once', async () => {
  const [own, other] = [await desk(), await otherDesk()];
  const first = await call(BOOK, booking(), own);
  expect(await call(BOOK, booking(), other)).toMatchObject({ statusCode: 409 });
  const { appointment_id } = await call(BOOK, booking(), own);
  const cash = { payment_method: 'cash', discount: 12.5 };
  const finish = async (id: string) =>
    (await call(UPDATE, { ...cash, appointment_id: id }, own)).statusCode;
  expect(await finish(first.appointment_id)).toBe(404);
  expect([await finish(appointment_id), await finish(appointment_id)]).toEqual([200, 200]);
  expect(practice.records.appointments.get(appointment_id)?.payment.discount).toBe(100);
  expect(await call(BOOK, booking(), own)).toMatchObject({ statusCode: 409 });
});

test('nobody books, bills or finds beyond their practice, or enters a patient twice', async () => {
  const stranger = await tokenOf('9876510000');
  const cases: [string, object, string, number][] = [
    [BOOK, booking(), stranger, 403],
    ['POST clinic/get-own-patient', { ...plan, search: { phone_no: '+91' } }, stranger, 403],
    ['POST public/update-patient-details', { patient_account_id: '40011' }, stranger, 403],
    [UPDATE, { appointment_id: '880001' }, stranger, 403],
    ['POST clinic/block-resource-slots', { order_id: '8800010' }, stranger, 404],
    [BOOK, booking({ new_patient: 'True' }), await desk(), 504],
  ];
  for (const [operation, body, token, statusCode] of cases) {
    expect([operation, await call(operation, body, token)]).toMatchObject([
      operation,
      { statusCode },
    ]);
  }
});

test("a laboratory's slot is held for one order until it is released or runs out", async () => {
  const token = await desk();
  const order = async () => (await call('POST api/v1/orders', {}, token)).order_id;
  const [one, other] = [await order(), await order()];
  const test = practice.records.services.find(({ doctor_id }) => doctor_id === '2011')!;
  const slot_id = slotId(test, tomorrow(), '12:00:00');
  const hold = async (order_id: string) =>
    (await call('POST clinic/block-resource-slots', { order_id, slot_id }, token)).statusCode;
  expect([await hold(one), await hold(other)]).toEqual([200, 409]);
  await call('POST clinic/unblock-resource-slots', { order_id: one, slots: [slot_id] }, token);
  expect([await hold(other), await hold(one)]).toEqual([200, 409]);
  practice.clock.runFrom(practice.clock.now() + 11 * 60_000);
  expect(await hold(one)).toBe(200);
});
