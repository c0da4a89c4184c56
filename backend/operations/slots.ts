import { addMinutes, calendarDay, twelveHours } from '../dates';
import { followUpEnd } from '../followUps';
import { type Operations, open, type Request, refuse, text } from '../operation';
import { reachesDoctor } from '../reach';
import type { Records, Service } from '../records';
import { inBothPlaces, logChange, planToChange, serviceName, shownDay } from '../scheduleChanges';
import {
  nextOpenSlot,
  offeredOn,
  readSlotId,
  serviceNamed,
  slotRecord,
  slotsOn,
  walkInSlot,
} from '../slots';

/** The slots of a day: what is offered to those who book, and what the doctor closes of it. */
export const operations: Operations = {
  'POST public/get-booking-slots-by-doctor-id-rev1': open((request) => {
    const { records, now } = request;
    const { service, date } = dayAskedFor(request);
    const { time_slots, duration, vacation_data } = offeredOn(records, service, date, { now });
    return { data: { time_slots, duration }, vacation_data };
  }),

  'POST public/get-appointments-slots-by-doctor-id': slotsForPractice,
  'POST clinic/get-appointments-slots-by-doctor-id': slotsForPractice,

  /** The first day with an open slot, from the day asked for on. Patients ask too. */
  'POST api/v1/next-schedule': open(({ records, body, now }) => {
    const service = serviceNamed(records, body);
    const next = service && nextOpenSlot(records, service, calendarDay(body.date), { now });
    if (!next) refuse(404, 'No schedule found');
    // A patient who asks for a follow-up is offered no day beyond its end.
    const patient =
      service.consultation_type === 1 && records.patientAccounts.get(body.patient_account_id);
    if (patient && next.date > followUpEnd(records, service, patient))
      refuse(404, 'No schedule found');
    return { date: next.date };
  }),

  ...inBothPlaces({ 'update-slots-by-slot-id': closeSlots }),
};

interface ServiceDay {
  service: Service;
  date: string;
}

function dayAskedFor({ records, body }: Request): ServiceDay {
  const date = calendarDay(body.date);
  if (!date) refuse(400, 'Please choose a valid date');
  const service = serviceNamed(records, body);
  if (!service) refuse(404, 'No slots found');
  return { service, date };
}

/** By caller: an update that closes nothing names neither a day nor a service. */
const lastRead = new WeakMap<Records, Map<string, ServiceDay>>();

function readsOf(records: Records) {
  if (!lastRead.has(records)) lastRead.set(records, new Map());
  return lastRead.get(records)!;
}

function slotsForPractice(request: Request) {
  const { records, body, caller, now, today } = request;
  const isOfPractice = reachesDoctor(records, caller, text(body.doctor_id));
  // Only the doctor's calendar, which always names a procedure or "", is shown the closed slots.
  const isCalendar = isOfPractice && 'procedure_id' in body && !body.walkin_slot_required;
  if (isCalendar) readsOf(records).delete(caller.id);
  const { service, date } = dayAskedFor(request);
  const day = offeredOn(records, service, date, { now, holder: text(body.order_id) });
  if ('id' in day.vacation_data) return day;

  if (isCalendar) {
    readsOf(records).set(caller.id, { service, date });
    return { ...day, time_slots: slotsOn(records, service, date, { now }).map(slotRecord) };
  }
  const wantsWalkIn = isOfPractice && body.walkin_slot_required && date === today;
  // Lists drop what has begun, so a walk-in is offered the minute that begins next.
  const walkIn = wantsWalkIn && walkInSlot(records, service, { now: addMinutes(now, 1) });
  return walkIn ? { ...day, time_slots: [slotRecord(walkIn), ...day.time_slots] } : day;
}

/** `slots` is all that is closed on its day for its service; the rest opens. */
function closeSlots(request: Request) {
  const { records, body, caller, now } = request;
  const plan = planToChange(request);
  if (!Array.isArray(body.slots)) refuse(400, 'Please choose the slots');
  const named = body.slots.map((id) => readSlotId(records, id) ?? refuse(404, 'Slot not found'));
  const day = named[0] ?? readsOf(records).get(caller.id);
  const done = { message: 'Slots updated successfully' };
  const isOfPlan =
    day?.service.doctor_id === plan.doctor_id && day.service.clinic_id === plan.clinic_id;
  if (named.length === 0 && !isOfPlan) return done;
  const { service, date } = day;
  if (!isOfPlan || named.some((slot) => slot.service !== service || slot.date !== date)) {
    refuse(400, 'The slots must be of one day of this doctor');
  }

  const closed = new Set(body.slots.map(Number));
  const changed = slotsOn(records, service, date, { now }).filter(
    ({ id, isClosed, start_time }) =>
      isClosed !== closed.has(id) && (closed.has(id) || `${date} ${start_time}` > now),
  );
  for (const { id, isClosed } of changed) {
    if (isClosed) records.closedSlots.remove(String(id));
    else records.closedSlots.add({ id: String(id), service_id: service.id, date });
  }
  for (const [verb, wasClosed] of [
    ['Blocked', false],
    ['Opened', true],
  ] as const) {
    const times = changed
      .filter(({ isClosed }) => isClosed === wasClosed)
      .map(({ start_time }) => twelveHours(start_time));
    if (times.length === 0) continue;
    const action = `${verb} on ${shownDay(date)}: ${times.join(', ')}`;
    logChange(request, plan, 'blocked_slots', action, { consultation: serviceName(service) });
  }
  return done;
}
