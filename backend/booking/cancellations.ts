import {
  billedWith,
  invoiceOf,
  liveLines,
  netOf,
  paidOnline,
  rounded,
  sumOf,
  totalOf,
} from '../billing/money';
import { msOf, startOf } from '../dates';
import type { Request } from '../operation';
import type { Appointment, Records } from '../records';

const HOURS_BEFORE = 3;

/** What was paid for a visit and is needed for nothing else on its invoice. */
export function paidFor(records: Records, visit: Appointment) {
  const invoice = invoiceOf(records, visit);
  const others = billedWith(records, visit).filter((each) => each !== visit);
  const needed =
    sumOf(others, (each) => Math.max(0, netOf(each.payment) - paidOnline(each))) +
    sumOf(liveLines(invoice), netOf);
  const online = paidOnline(visit);
  const atDesk = Math.max(0, rounded(totalOf(invoice.payments) - invoice.paid_back - needed));
  return { online, atDesk, all: rounded(online + atDesk) };
}

/** Who cancels a visit gets their money back until three hours before it. */
export const isInTime = (visit: Appointment, now: string): boolean =>
  msOf(startOf(visit)) - msOf(now) >= HOURS_BEFORE * 3_600_000;

/** Its payment goes back, or the visit goes on costing what was paid for it. */
export function cancelVisit(
  request: Request,
  visit: Appointment,
  { reason, isRefunded = true }: { reason: string; isRefunded?: boolean },
): void {
  const { records, now, caller } = request;
  const { payment, journey } = visit;
  const invoice = invoiceOf(records, visit);
  const paid = paidFor(records, visit);
  const by = caller.name;
  visit.status = 'cancelled';
  journey.push({ action: 'cancelled', at: now, by, reason });
  const cost = rounded(payment.fee - payment.discount);
  payment.refund = isRefunded ? cost : rounded(cost - Math.min(cost, paid.all));
  invoice.version += 1;
  if (isRefunded && paid.all > 0) {
    payment.paid_back = rounded((payment.paid_back ?? 0) + paid.online);
    invoice.paid_back = rounded(invoice.paid_back + paid.atDesk);
    journey.push({ action: 'refunded', at: now, by, amount: paid.all });
  }
  request.changed(visit);
}
