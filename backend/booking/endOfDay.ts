import { balanceOf, invoiceOf } from '../billing/money';
import { addMinutes, startOf } from '../dates';
import type { Request } from '../operation';
import type { Appointment, Records } from '../records';
import { begunAt, isByVideo, isHeld } from './calls';
import { cancelVisit } from './cancellations';
import { isAwaited } from './scheduleChanges';

/** How long after its start the link of a video consultation can be used. */
export const LINK_MINUTES = 12 * 60;

const BY = 'Noverra';
const closedIn = new WeakMap<Records, string>();

/**
 * Not everybody starts a visit in the application, or checks its patient in. Whoever has an invoice was seen, and
 * whoever had nothing left to pay and waited at the clinic, or had paid: the desk marks those who don't come.
 */
function wasSeen(records: Records, visit: Appointment): boolean {
  if (invoiceOf(records, visit).raised) return true;
  const { paid, open } = balanceOf(records, visit);
  return open === 0 && (paid > 0 || visit.status === 'checked in');
}

/** Left open, a call that was opened by mistake still waits for its patient. */
const isOpenedOnly = (request: Request, visit: Appointment): boolean =>
  isByVideo(visit) && visit.status === 'in progress' && !begunAt(request, visit);

/**
 * Ends what nobody can start any more, looking once an hour: visits of earlier days that were paid are completed,
 * and calls whose link has run out are cancelled and refunded, as their patients were told.
 */
export function closeOverdue(request: Request): void {
  const { records, today, now } = request;
  const hour = now.slice(0, 13);
  if (closedIn.get(records) === hour) return;
  closedIn.set(records, hour);
  const begun = records.appointments.where((each) => each.appointment_date <= today);
  for (const visit of begun.filter((each) => isAwaited(each) || isOpenedOnly(request, each))) {
    const isCall = isByVideo(visit);
    if (isCall && !isHeld(request, visit)) {
      if (addMinutes(startOf(visit), LINK_MINUTES) > now) continue;
      cancelVisit(request, visit, { reason: 'The consultation did not take place', by: BY });
    } else if (visit.appointment_date < today && (isCall || wasSeen(records, visit))) {
      const end = startOf({ ...visit, start_time: visit.end_time });
      const at = [visit.journey.at(-1)!.at, end].sort()[1];
      visit.status = 'completed';
      visit.journey.push({ action: 'consultation ended', at, by: BY });
      request.changed(visit);
    }
  }
}
