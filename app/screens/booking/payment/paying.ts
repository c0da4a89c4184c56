/*
 * Takes a patient from the fee to a known payment outcome. An earlier payment for the same visit
 * is confirmed first; failing that, the price is asked again, the payment is recorded, and the
 * checkout opens. What the checkout reports decides whether the record is forgotten, confirmed as
 * unclear, or marked as taken and then confirmed. The booking shared through the journey module
 * supplies a missing appointment id and the contact details, and receives a laboratory order's
 * date and phone number.
 */
import { isFromInstantConsultationLink } from '@/core/links/consultationLink';
import { toPaise } from '@/core/money';
import { ask } from '@/core/requests/ask';
import { getDateFromSlotTime } from '@/core/time/slots';
import { openCheckout } from '@/platform/checkout';
import { getAppointmentById } from '@/services/booking';
import { env } from '@/services/settings';
import { type Priced, priceAgain } from '../confirm/submission';
import { addToBooking, bookAppointmentObject, placedBooking } from '../journey';
import type { PaymentParams } from '../params';
import { underLoader } from '../slotRules';
import {
  beginPayment,
  type Confirmation,
  confirmPayment,
  confirmPayments,
  forgetPayment,
  markTaken,
  type Payment,
} from '../takenPayments';

const CHECKOUT_SECONDS = 420;

/** What is known of a payment that was begun; else why none was. */
export type PaymentOutcome =
  Confirmation | { is: 'not taken' } | Exclude<Priced, { is: 'billed' | 'failed' }>;

/** What the page shows meanwhile. */
export type Step = 'details' | 'processing';

/** A clinic's own booking can also be paid for in its waiting room. */
function hasBegun({ appointment_id, selectedDay, time_slot }: PaymentParams): boolean {
  if (appointment_id !== undefined || isFromInstantConsultationLink) return false;
  // A start equal to the present moment counts as begun: at 10:30 sharp, a 10:30 slot can no
  // longer be paid for.
  return getDateFromSlotTime(time_slot, selectedDay).getTime() <= Date.now();
}

/** Nobody pays twice, nor for what has gone: both are asked just before the checkout opens. */
export async function pay(
  params: PaymentParams,
  isWanted: () => boolean,
  show: (step: Step) => void,
): Promise<PaymentOutcome> {
  const appointment_id = params.appointment_id ?? placedBooking?.appointment_id;
  // Without the check for undefined, two payments that both lack an appointment id would match
  // each other, and a stranger's visit would pass for this one.
  const isMeant = (payment: Payment) =>
    payment.txn_id === params.txn_id ||
    (appointment_id !== undefined && payment.appointment_id === appointment_id);
  const [earlier] = await confirmPayments(isMeant, () => show('processing'));
  if (earlier) return earlier;

  show('details');
  if (hasBegun(params)) return { is: 'error', message: BEGUN };
  const now = await underLoader(() => priceAgain(params));
  // The wish is asked again after the waiting, so a checkout does not open over a page the patient
  // has left.
  if (now.is === 'failed' || !isWanted()) return { is: 'refused' };
  if (now.is !== 'billed') return now;
  const { amount, orderId, transactionId } = now.bill;
  // Compared as numbers, so "500" and "500.00" agree, while "500" and 550 stop the payment. An
  // amount that is not a number differs even from itself and stops it too.
  if (Number(amount) !== Number(params.txn_amt)) return { is: 'error', message: NEW_PRICE };

  // Awaited before the checkout opens, so that a record exists by the time money can move.
  const payment = await beginPayment({
    txn_id: transactionId,
    appointment_id,
    patientName: params.patientName,
    doctorName: params.doctorName,
    day: params.selectedDay,
    time: params.time_slot,
  });
  const { email, phone_number, name } = bookAppointmentObject;
  try {
    const ended = await openCheckout({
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
    // Returned without await: if this confirmation fails, the catch below does not run and the
    // payment is not forgotten.
    if (ended === 'unclear') return underLoader(() => confirmPayment(payment));
  } catch {
    await forgetPayment(payment);
    return { is: 'not taken' };
  }
  show('processing');
  // Stands outside the try for the same reason: money has been taken, so a failure here must not
  // lead to forgetting it.
  return confirmPayment(await markTaken(payment));
}

const BEGUN = 'The time of this appointment has passed. Please choose another one';
const NEW_PRICE = 'The fee has changed meanwhile. Please go back and begin again';

/** The summary of a laboratory's order says neither when it is nor the patient's number. */
export async function completeOrderDetails(
  appointment_id: string | undefined,
  isStillWanted: () => boolean,
): Promise<void> {
  const { ok, reply } = await ask(() => getAppointmentById({ appointment_id }), { say: false });
  const appointment = ok && reply.data?.[0];
  // Asked after the reply, since a late answer would otherwise write into a booking that has moved
  // on.
  if (!appointment || !isStillWanted()) return;
  addToBooking({
    appointment_date: appointment.appointment_date,
    phone_number: appointment.patient_phone,
    startTime: appointment.start_time,
    endTime: appointment.end_time,
  });
}
