import { orderFor, priceOf } from './bookings';
import type { Appointment, Payment, Records, Transaction } from './records';
import { dueAmount, rounded, sumOf } from './views';

/**
 * One invoice covers all visits of an order. What is paid at the desk for it is spread over them, so
 * that each visit's card knows what is still open; the pieces of one payment share its id.
 */

export const isOnline = ({ mode }: Transaction): boolean => mode === 'Online';

export const paidOnline = ({ transactions }: Payment): number =>
  sumOf(transactions.filter(isOnline), ({ amount }) => amount);

/** The visits that are billed together with this one, in the order of their booking. */
export function billedWith(records: Records, appointment: Appointment): Appointment[] {
  const { order_id, patient_account_id } = appointment;
  if (!order_id) return [appointment];
  return records.appointments.where(
    (each) =>
      each === appointment ||
      (each.order_id === order_id &&
        each.patient_account_id === patient_account_id &&
        each.status !== 'cancelled'),
  );
}

/** Each payment whole, oldest first. */
export function deskPayments(visits: Appointment[]): Transaction[] {
  const whole = new Map<string, Transaction>();
  for (const piece of visits.flatMap(({ payment }) => payment.transactions)) {
    if (isOnline(piece)) continue;
    const before = whole.get(piece.id)?.amount ?? 0;
    whole.set(piece.id, { ...piece, amount: rounded(before + piece.amount) });
  }
  return [...whole.values()];
}

export const paidBack = (visits: Appointment[]): number =>
  sumOf(visits, ({ payment }) => payment.paid_back ?? 0);

/** The first visit is settled first. What is too much lands on the last, as does its way back. */
export function spreadPayments(visits: Appointment[], payments: Transaction[], back: number): void {
  const left = payments.map((each) => ({ ...each }));
  visits.forEach(({ payment }, index) => {
    const isLast = index === visits.length - 1;
    let open = isLast ? Infinity : rounded(dueAmount(payment) - paidOnline(payment));
    payment.transactions = payment.transactions.filter(isOnline);
    payment.paid_back = isLast ? back : 0;
    for (const each of left) {
      const amount = Math.min(each.amount, open);
      if (amount <= 0) continue;
      payment.transactions.push({ ...each, amount });
      each.amount = rounded(each.amount - amount);
      open = rounded(open - amount);
    }
  });
}

/** A visit's share of what the checkout charged on top of the fees. */
export function onlineCharges(records: Records, appointment: Appointment) {
  const together = orderFor(records, appointment.id)?.order.appointments ?? [appointment];
  const paid = together.map(({ payment }) => paidOnline(payment));
  const all = sumOf(paid, (amount) => amount);
  if (all === 0) return { convenience_fee: 0, gst: 0 };
  const charged = priceOf({ appointments: together, partial_amount: all });
  const place = together.findIndex(({ id }) => id === appointment.id);
  // Differences of running sums: the shares add up to the paisa.
  const upTo = (charge: number, count: number) =>
    rounded((charge * sumOf(paid.slice(0, count), (amount) => amount)) / all);
  const share = (charge: number) => rounded(upTo(charge, place + 1) - upTo(charge, place));
  return { convenience_fee: share(charged.convenience_fee), gst: share(charged.gst) };
}
