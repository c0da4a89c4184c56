import { toPaise } from '@/core/money';
import { ask } from '@/core/requests/ask';
import { readSession } from '@/core/session/session';
import { openCheckout } from '@/platform/checkout';
import { getAppointmentById, matchPayment } from '@/services/booking';
import { env } from '@/services/settings';
import { addToBooking, bookAppointmentObject } from '../journey';
import type { PaymentParams } from '../params';

const CHECKOUT_SECONDS = 420;

/** Transactions that the checkout has taken. They outlive the screen, which may be opened again. */
const paid = new Set<string>();

export const isPaid = ({ txn_id }: PaymentParams): boolean => paid.has(txn_id);

/** Whether the money was taken, now or before: nobody is asked twice for one booking. */
export async function takePayment(params: PaymentParams): Promise<boolean> {
  if (isPaid(params)) return true;
  const { email, phone_number, name } = bookAppointmentObject;
  try {
    await openCheckout({
      key: env.paymentKey,
      order_id: params.orderid,
      amount: toPaise(params.txn_amt),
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
    return false;
  }
  if (params.txn_id) paid.add(params.txn_id);
  return true;
}

export async function confirmPayment({ txn_id }: PaymentParams): Promise<boolean> {
  const patient_id = (await readSession())?.user_id;
  const { ok } = await ask(() => matchPayment({ patient_id, transaction_id: txn_id }), {
    say: false,
  });
  return ok;
}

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
