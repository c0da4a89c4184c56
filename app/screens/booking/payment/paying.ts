import { toPaise } from '@/core/money';
import { ask } from '@/core/requests/ask';
import { openCheckout } from '@/platform/checkout';
import { getAppointmentById } from '@/services/booking';
import { env } from '@/services/settings';
import { type Outcome, priceAgain } from '../confirm/submission';
import { addToBooking, bookAppointmentObject } from '../journey';
import type { PaymentParams } from '../params';
import { underLoader } from '../slotRules';
import { type Confirmation, confirmNewPayment, confirmTakenPayments } from '../takenPayments';

const CHECKOUT_SECONDS = 420;

/** The backend's word on a payment that was taken; else why none was. */
export type PaymentOutcome =
  Confirmation | { is: 'not taken' } | Exclude<Outcome, { is: 'billed' | 'failed' }>;

/** What the page shows meanwhile. */
export type Step = 'details' | 'processing';

/** Nobody pays twice, nor for what has gone: both are asked just before the checkout opens. */
export async function pay(
  params: PaymentParams,
  isWanted: () => boolean,
  show: (step: Step) => void,
): Promise<PaymentOutcome> {
  const earlier = await confirmTakenPayments(() => show('processing'));
  const known =
    earlier.find(({ txn_id }) => txn_id === params.txn_id) ??
    earlier.find(({ is }) => is !== 'confirmed');
  if (known) return known;

  show('details');
  const now = await underLoader(() => priceAgain(params));
  if (now.is === 'failed' || !isWanted()) return { is: 'refused' };
  if (now.is !== 'billed') return now;
  const { amount, orderId, transactionId } = now.bill;
  if (Number(amount) !== Number(params.txn_amt)) return { is: 'error', message: NEW_PRICE };

  const { email, phone_number, name } = bookAppointmentObject;
  try {
    await openCheckout({
      key: env.paymentKey,
      order_id: orderId,
      amount: toPaise(amount),
      currency: 'INR',
      name: 'Noverra',
      description: 'Online Consultation',
      image: '',
      timeout: CHECKOUT_SECONDS,
      modal: { escape: false },
      prefill: { email, contact: phone_number, name },
      doctor_notes: {},
      theme: { color: '#0c238a' },
    });
  } catch {
    return { is: 'not taken' };
  }
  show('processing');
  return confirmNewPayment(transactionId);
}

const NEW_PRICE = 'The fee has changed meanwhile. Please go back and begin again';

/** The summary of a laboratory's order says neither when it is nor the patient's number. */
export async function completeOrderDetails(
  appointment_id: string | undefined,
  isStillWanted: () => boolean,
): Promise<void> {
  const { ok, reply } = await ask(() => getAppointmentById({ appointment_id }), { say: false });
  const appointment = ok && reply.data?.[0];
  if (!appointment || !isStillWanted()) return;
  addToBooking({
    appointment_date: appointment.appointment_date,
    phone_number: appointment.patient_phone,
    startTime: appointment.start_time,
    endTime: appointment.end_time,
  });
}
