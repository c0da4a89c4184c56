import { balanceOf, invoiceOf } from '../billing/money';
import { startOf } from '../dates';
import type { Request } from '../operation';
import type { Appointment, Records } from '../records';

const closedUntil = new WeakMap<Records, string>();

/**
 * Not everybody starts a visit in the application: whoever has an invoice was seen, and whoever waited at the
 * clinic and had nothing left to pay.
 */
function wasSeen(records: Records, visit: Appointment): boolean {
  if (visit.status !== 'confirmed' && visit.status !== 'checked in') return false;
  if (invoiceOf(records, visit).raised) return true;
  return visit.status === 'checked in' && balanceOf(records, visit).open === 0;
}

/** Completes what was paid on earlier days, once a day: nobody can start it any more. */
export function closeEarlierDays(request: Request): void {
  const { records, today } = request;
  if (closedUntil.get(records) === today) return;
  closedUntil.set(records, today);
  const earlier = records.appointments.where(({ appointment_date }) => appointment_date < today);
  for (const visit of earlier.filter((each) => wasSeen(records, each))) {
    const last = visit.journey.at(-1)!;
    const end = startOf({ ...visit, start_time: visit.end_time });
    const at = [last.at, end].sort()[1];
    visit.status = 'completed';
    visit.journey.push({ action: 'consultation ended', at, by: last.by });
    request.changed(visit);
  }
}
