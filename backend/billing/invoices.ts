import { orderFor, priceOf } from '../booking/bookings';
import type { Appointment, Records } from '../records';
import { rounded, sumOf, totalOf } from './money';

/** A visit's share of what the checkout charged on top of the fees. */
export function onlineCharges(records: Records, appointment: Appointment) {
  const together = orderFor(records, appointment.id)?.order.appointments ?? [appointment];
  const paid = together.map(({ payment }) => totalOf(payment.transactions));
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
