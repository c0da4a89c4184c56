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
import type { Appointment, Charge, Records } from '../records';

const HOURS_BEFORE = 3;

/** What leaves the invoice with a visit: with the last one also all that was added. */
function chargesOf(records: Records, visit: Appointment): Charge[] {
  const isLast = billedWith(records, visit).every(
    (each) => each === visit || each.status === 'cancelled',
  );
  return [visit.payment, ...(isLast ? liveLines(invoiceOf(records, visit)) : [])];
}

/** What was paid for a visit and is needed for nothing else on its invoice. `owed` is so from before. */
function paidFor(records: Records, visit: Appointment) {
  const invoice = invoiceOf(records, visit);
  const leaving = chargesOf(records, visit);
  const visits = billedWith(records, visit);
  const openAtDesk = (charge: Charge) => {
    const booked = visits.find(({ payment }) => payment === charge);
    return Math.max(0, rounded(netOf(charge) - (booked ? paidOnline(booked) : 0)));
  };
  const all = [...visits.map(({ payment }) => payment), ...liveLines(invoice)];
  const others = all.filter((charge) => !leaving.includes(charge));
  const inTill = rounded(totalOf(invoice.payments) - invoice.paid_back);
  const rest = Math.max(0, rounded(inTill - sumOf(others, openAtDesk)));
  const online = paidOnline(visit);
  const atDesk = Math.min(sumOf(leaving, openAtDesk), rest);
  return { online, atDesk, all: rounded(online + atDesk), owed: rounded(rest - atDesk) };
}

/** Who cancels a visit gets their money back until three hours before it. */
const isInTime = (visit: Appointment, now: string): boolean =>
  msOf(startOf(visit)) - msOf(now) >= HOURS_BEFORE * 3_600_000;

/** The desk hands back what it took; to a patient at home it owes it. */
const isAtDesk = ({ caller }: Request) => caller.role !== 'patient';

/** What a cancellation would give back. */
export function refundOf(request: Request, visit: Appointment) {
  const question = 'Do you want to cancel this appointment?';
  const { online, atDesk, all, owed } = paidFor(request.records, visit);
  const before = isAtDesk(request) ? owed : 0;
  // Nothing was paid, so nothing is said about a refund.
  if (all + before === 0) return { message: question };
  const isRefunded = isInTime(visit, request.now);
  if (isRefunded && atDesk > 0 && !isAtDesk(request)) {
    const refunded = online > 0 ? `₹${online} will be refunded. ` : '';
    return { message: `${question} ${refunded}₹${atDesk} will be handed back at the clinic.` };
  }
  const refunded_amount = rounded(before + (isRefunded ? all : 0));
  return { refunded_amount, message: `${question} ₹${refunded_amount} will be refunded.` };
}

/** One visit, by whoever may: what was paid for it goes back only in time. */
export const cancelOne = (request: Request, visit: Appointment, reason: string): void =>
  cancelVisit(request, visit, {
    reason,
    isRefunded: isInTime(visit, request.now),
    isHandedBack: isAtDesk(request),
  });

interface Terms {
  reason: string;
  isRefunded?: boolean;
  /** What lies in the till too, with what was owed from it before. Otherwise it is still owed. */
  isHandedBack?: boolean;
  /** Whoever asks, unless nobody did. */
  by?: string;
}

/** What was paid goes back, or goes on being the price. */
export function cancelVisit(
  request: Request,
  visit: Appointment,
  { reason, isRefunded = true, isHandedBack = false, by = request.caller.name }: Terms,
): void {
  const { records, now } = request;
  const { payment, journey } = visit;
  const invoice = invoiceOf(records, visit);
  const { online, atDesk, all, owed } = paidFor(records, visit);
  let price = isRefunded ? 0 : all;
  for (const charge of chargesOf(records, visit)) {
    const cost = Math.min(price, netOf(charge));
    price = rounded(price - cost);
    charge.refund = rounded(charge.fee - charge.discount - cost);
  }
  visit.status = 'cancelled';
  journey.push({ action: 'cancelled', at: now, by, reason });
  invoice.version += 1;
  const back = isRefunded ? { online, atDesk } : { online: 0, atDesk: 0 };
  const atOnce = isHandedBack ? rounded(back.atDesk + owed) : 0;
  payment.paid_back = rounded((payment.paid_back ?? 0) + back.online);
  invoice.paid_back = rounded(invoice.paid_back + atOnce);
  const refunded = rounded(back.online + atOnce);
  if (refunded > 0) journey.push({ action: 'refunded', at: now, by, amount: refunded });
  if (back.atDesk > 0 && !isHandedBack) {
    journey.push({ action: 'refund due', at: now, by, amount: back.atDesk });
  }
  request.changed(visit);
}
