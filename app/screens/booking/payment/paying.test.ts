import { clearSession } from '@/core/session/session';
import { openCheckout } from '@/platform/checkout';
import { nextOpenSlot, serviceNamed } from '../../../../backend/booking/slots';
import { addDays, dayOf, momentOf } from '../../../../backend/dates';
import { linkedAppointments } from '../../../../backend/seed/orders';
import { testPractice } from '../../../../tests/testPractice';
import { paymentParams } from '../confirm/bill';
import { forPhysicalConsultationBooking, hitBookAppointmentApi } from '../confirm/submission';
import { addToBooking, clearPatientBookingJourneyData } from '../journey';
import type { ConfirmStepParams } from '../params';
import { pay } from './paying';

jest.mock('@/platform/checkout', () => ({ openCheckout: jest.fn(async () => {}) }));

const { practice, signedInAs } = testPractice();
const MATCH = 'POST patient/match-payu-hash-response';
const appointment_id = linkedAppointments.inClinic;

async function openPage(
  booked = forPhysicalConsultationBooking(appointment_id),
  step: ConfirmStepParams = { appointment_id },
) {
  const outcome = await booked;
  if (outcome.is !== 'billed') throw new Error(outcome.is);
  const params = paymentParams(outcome.bill, step, {});
  return () =>
    pay(
      params,
      () => true,
      () => {},
    );
}

beforeEach(async () => {
  jest.mocked(openCheckout).mockClear();
  await signedInAs('patient');
});

test.each([
  ['the line breaks', { drop: true }],
  ['the backend fails', { reply: { statusCode: 500, message: 'Something went wrong' } }],
  ['a network asks for its own login', { reply: '<html>Welcome to our hotel</html>' }],
])('a payment is taken once, in whole paise, though %s and the login ends', async (_, fault) => {
  const proceed = await openPage();
  practice.faults.add({ operation: MATCH, ...fault });
  expect(await proceed()).toMatchObject({ is: 'unanswered' });
  expect(await proceed()).toMatchObject({ is: 'unanswered' });
  await clearSession();
  practice.faults.clear();
  await signedInAs('patient');
  expect(await proceed()).toMatchObject({ is: 'confirmed' });
  expect(await proceed()).toMatchObject({ is: 'paid already' });
  expect(jest.mocked(openCheckout).mock.calls).toMatchObject([[{ amount: 84720 }]]);
});

test('what no longer stands, or has another price, opens no checkout', async () => {
  const proceed = await openPage();
  const [{ payment }] = practice.records.orders.get(`${appointment_id}0`)!.appointments;
  payment.discount = 100;
  expect(await proceed()).toMatchObject({ is: 'error', message: /fee has changed/ });
  practice.clock.moveBy(3 * 86_400_000);
  expect(await proceed()).toMatchObject({ is: 'too late' });
  expect(openCheckout).not.toHaveBeenCalled();
});

test('what was paid for, and waits for its confirmation, is not booked once more from the home', async () => {
  const { records, clock } = practice;
  const wish = { doctor_id: '2004', consultation_type: '5' };
  const [now, day] = [momentOf(clock.now()), addDays(dayOf(clock.now()), 20)];
  const slot = nextOpenSlot(records, serviceNamed(records, wish)!, day, { now })!;
  const book = () => {
    clearPatientBookingJourneyData();
    const patient = { name: 'Ravi', dob: '2016-02-01', is_accept_terms: true };
    addToBooking({ ...wish, ...patient, appointment_slot_id: slot.id });
    return hitBookAppointmentApi({});
  };
  const proceed = await openPage(book(), {});
  practice.faults.add({ operation: MATCH, reply: { statusCode: 500 } });
  expect(await proceed()).toMatchObject({ is: 'unanswered' });
  expect(await book()).toEqual({ is: 'refused' });
  practice.faults.clear();
  expect(await book()).toMatchObject({ is: 'paid already' });
});
