import type { Appointment, Charge, Invoice, Records, Transaction } from '../records';

/** Rupees, and how an invoice stands. */

export const rounded = (rupees: number): number => Math.round(rupees * 100) / 100 + 0;

export const sumOf = <Item>(items: readonly Item[], rupeesOf: (item: Item) => number): number =>
  rounded(items.reduce((sum, item) => sum + rupeesOf(item), 0));

export const totalOf = (transactions: readonly Transaction[]): number =>
  sumOf(transactions, ({ amount }) => amount);

export const netOf = ({ fee, discount, refund = 0 }: Charge): number =>
  rounded(fee - discount - refund);

/** What the checkout has taken for a visit and not sent back. */
export const paidOnline = ({ payment }: Appointment): number =>
  rounded(totalOf(payment.transactions) - (payment.paid_back ?? 0));

/** The invoice of a visit, which is that of its whole order. */
export function invoiceOf({ invoices }: Records, visit: Appointment): Invoice {
  const id = visit.order_id ?? visit.id;
  const unraised = { id, added: [], payments: [], paid_back: 0, raised: null, version: 0 };
  return invoices.get(id) ?? invoices.add(unraised);
}

/** That of its receipt, whichever of its visits are left. */
export const numberOf = ({ id }: Invoice): string => `INV${id}`;

/** The visits on its invoice, in the order of their booking. One that was cancelled in time leaves it. */
export function billedWith({ appointments }: Records, visit: Appointment): Appointment[] {
  if (!visit.order_id) return [visit];
  const order = appointments.where(({ order_id }) => order_id === visit.order_id);
  const billed = order.filter(
    ({ status, payment }) => status !== 'cancelled' || netOf(payment) > 0,
  );
  return billed.length > 0 ? billed : order.slice(0, 1);
}

/** What costs something of that which was added. */
export const liveLines = ({ added }: Invoice) => added.filter(({ is_deleted }) => !is_deleted);

/** What a visit costs, with all that was added to the invoice from its card. */
function dueOf(invoice: Invoice, visits: Appointment[], visit: Appointment): number {
  const bearerOf = (id: string) => visits.find((each) => each.id === id) ?? visits[0];
  const own = liveLines(invoice).filter(({ appointment_id }) => bearerOf(appointment_id) === visit);
  return sumOf([visit.payment, ...own], netOf);
}

export interface Balance {
  due: number;
  transactions: Transaction[];
  /** What the practice has kept. */
  paid: number;
  open: number;
}

const balance = (due: number, transactions: Transaction[], back: number): Balance => {
  const paid = rounded(totalOf(transactions) - back);
  return { due, transactions, paid, open: Math.max(0, rounded(due - paid)) };
};

/**
 * One visit's part of its invoice. What the desk has taken settles the first visit first; what is
 * too much belongs to the last, as does its way back.
 */
export function balanceOf(records: Records, visit: Appointment): Balance {
  const { payment } = visit;
  const invoice = invoiceOf(records, visit);
  const visits = billedWith(records, visit);
  const place = visits.indexOf(visit);
  if (place < 0) return balance(0, payment.transactions, payment.paid_back ?? 0);

  const openAtDesk = (each: Appointment) =>
    Math.max(0, rounded(dueOf(invoice, visits, each) - paidOnline(each)));
  const isLast = place === visits.length - 1;
  const from = sumOf(visits.slice(0, place), openAtDesk);
  const to = isLast ? Number.POSITIVE_INFINITY : rounded(from + openAtDesk(visit));
  let sum = 0;
  const atDesk = invoice.payments.flatMap((each) => {
    const start = sum;
    sum = rounded(sum + each.amount);
    const amount = rounded(Math.min(sum, to) - Math.max(start, from));
    return amount > 0 ? { ...each, amount } : [];
  });
  return balance(
    dueOf(invoice, visits, visit),
    [...payment.transactions, ...atDesk],
    rounded((payment.paid_back ?? 0) + (isLast ? invoice.paid_back : 0)),
  );
}
