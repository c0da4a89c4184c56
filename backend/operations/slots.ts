import { ownHolds } from '../booking/bookings';
import { followUpEnd } from '../booking/followUps';
import {
  inBothPlaces,
  logChange,
  planToChange,
  serviceName,
  shownDay,
} from '../booking/scheduleChanges';
import {
  nextOpenSlot,
  offeredOn,
  readSlotId,
  type Slot,
  serviceNamed,
  slotRecord,
  slotsOn,
  walkInSlot,
} from '../booking/slots';
import { addMinutes, calendarDay, twelveHours } from '../dates';
import {
  type Id,
  type Operations,
  open,
  type Request,
  refuse,
  type Sender,
  text,
} from '../operation';
import { needRight } from '../people/staff';
import { doctorsOf, reaches } from '../reach';
import type { Records, Service } from '../records';

/** The slots of a day: what is offered to those who book, and what the doctor closes of it. */
export const operations = {
  'POST public/get-booking-slots-by-doctor-id-rev1': open((request) => {
    const { records, caller, now } = request;
    const { service, date } = dayAskedFor(request);
    const view = { now, holder: ownHolds(records, caller.id) };
    const { time_slots, duration, vacation_data } = offeredOn(records, service, date, view);
    return { data: { time_slots, duration }, vacation_data };
  }),

  'POST public/get-appointments-slots-by-doctor-id': slotsForPractice,
  'POST clinic/get-appointments-slots-by-doctor-id': slotsForPractice,

  /** The first day with an open slot, from the day asked for on. Patients ask too. */
  'POST api/v1/next-schedule': open(({ records, body, caller, now }) => {
    const service = serviceNamed(records, body);
    const view = { now, holder: ownHolds(records, caller.id) };
    const next = service && nextOpenSlot(records, service, calendarDay(body.date), view);
    if (!next) refuse(404, 'No schedule found');
    // A patient who asks for a follow-up is offered no day beyond its end.
    const patient =
      service.consultation_type === 1 && records.patientAccounts.get(body.patient_account_id);
    if (patient && next.date > followUpEnd(records, service, patient))
      refuse(404, 'No schedule found');
    return { date: next.date };
  }),

  ...inBothPlaces({ 'update-slots-by-slot-id': closeSlots }),
} satisfies Operations;

interface ServiceDay {
  service: Service;
  date: string;
}

function dayAskedFor({ records, body }: Request, name = body): ServiceDay {
  const date = calendarDay(body.date);
  if (!date) refuse(400, 'Please choose a valid date');
  const service = serviceNamed(records, name);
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
  const [doctor_id = body.doctor_id] = doctorsOf(request, body.doctor_id, text(body.clinic_id));
  const name = { ...body, doctor_id, clinic_id: text(body.clinic_id) };
  const isOfPractice = reaches(records, caller, name);
  // The doctor's calendar, which always names a procedure or "", is shown the closed slots. Moving a
  // procedure's appointment asks in the same words, and tells them by their `doctor_status`.
  const isCalendar = isOfPractice && 'procedure_id' in body && !body.walkin_slot_required;
  if (isCalendar) readsOf(records).delete(caller.id);
  const { service, date } = dayAskedFor(request, name);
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
function closeSlots(request: Request<Sender & { slots: Id[] }>) {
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

  const sent = new Set(body.slots.map(Number));
  const slots = slotsOn(records, service, date, { now });
  // The calendar doesn't list what has begun, so it can't have meant to open it.
  const closes = ({ id, isClosed, start_time }: Slot) =>
    sent.has(id) || (isClosed && `${date} ${start_time}` <= now);
  const changed = slots.filter((slot) => slot.isClosed !== closes(slot));
  if (changed.length === 0) return done;
  needRight(request, 'create_manage_doctor_timeslot_allow');

  const { closedSlots } = records;
  const before = closedSlots.where((each) => each.service_id === service.id && each.date === date);
  for (const { id } of before) closedSlots.remove(id);
  for (const { id, start_time, end_time } of slots.filter(closes)) {
    closedSlots.add({ id: String(id), service_id: service.id, date, start_time, end_time });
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
