import { addDays, addMinutes, daysBetween, minutesOfDay, timeOfDay, twelveHours } from '../dates';
import { refuse, text } from '../operation';
import type { Appointment, ClosedSlot, Period, Records, Service } from '../records';
import { sessionsOn, vacationOn } from './dayPlan';

/**
 * Slots are not stored: they are cut from a service's schedules whenever somebody asks, so that a
 * change of hours, length, delay or vacation holds at once for everybody who books.
 */

const PROCEDURE = 4;
const DAYS_AHEAD = 180;
const HOLD_MINUTES = 10;
const LAST_MINUTE = 24 * 60 - 1;

export type SlotState = 'open' | 'closed' | 'taken' | 'held' | 'vacation';

export interface Slot extends Period {
  id: number;
  service: Service;
  /** The first that applies of vacation, taken, held, closed and open. */
  state: SlotState;
  /** The doctor has closed it, whether or not somebody had booked it. */
  isClosed: boolean;
  kind: 'regular' | 'custom' | 'walk-in';
}

/** From whose point of view slots are looked at. */
export interface View {
  now: string;
  /** What these hold is open. */
  holder?: string | readonly string[];
  /** The time of this appointment, which is being moved, is open. */
  moving?: Appointment;
}

interface ServiceName {
  doctor_id?: unknown;
  clinic_id?: unknown;
  consultation_type?: unknown;
  procedure_id?: unknown;
}

/** The service that a body or an appointment names, active or not. */
export function serviceNamed(records: Records, name: ServiceName): Service | undefined {
  const type = Number(text(name.consultation_type) || Number.NaN);
  const isMeant = (service?: Service) =>
    service?.doctor_id === text(name.doctor_id) &&
    service.clinic_id === text(name.clinic_id) &&
    service.consultation_type === type &&
    !service.is_deleted;
  if (type !== PROCEDURE) return records.services.find(isMeant);
  const procedure = records.services.get(name.procedure_id);
  return isMeant(procedure) ? procedure : undefined;
}

// An id is the service's, five digits of the day and four of the minute. Custom slots are records
// and have the much smaller ids of records.
const PER_DAY = 1e4;
const PER_SERVICE = 1e9;
const FIRST_DAY = '1970-01-01';

export const slotId = ({ id }: Service, date: string, startTime: string): number =>
  Number(id) * PER_SERVICE + daysBetween(FIRST_DAY, date) * PER_DAY + minutesOfDay(startTime);

/** What an id says, whether or not the schedule still has such a slot. */
export function readSlotId(records: Records, id: unknown) {
  const number = Number(id);
  const service = records.services.get(Math.floor(number / PER_SERVICE));
  const minute = number % PER_DAY;
  if (!service || !Number.isInteger(number) || minute > LAST_MINUTE) return undefined;
  const date = addDays(FIRST_DAY, Math.floor((number % PER_SERVICE) / PER_DAY));
  return { service, date, start_time: timeOfDay(minute) };
}

const overlap = (one: Omit<Period, 'date'>, other: Omit<Period, 'date'>) =>
  one.start_time < other.end_time && other.start_time < one.end_time;

/** Whether it takes up the doctor's time. */
export const isStanding = ({ status }: Appointment): boolean =>
  status !== 'cancelled' && status !== 'no show';

/** A call that goes on has the time, too, that its doctor has added. */
export const asItRuns = (visit: Appointment): Appointment =>
  visit.status === 'in progress' && visit.extended_end_time
    ? { ...visit, end_time: visit.extended_end_time }
    : visit;

/** Tells the state of any time of one day. A doctor who is busy in one place is so in all. */
function dayOf(records: Records, service: Service, date: string, { now, holder, moving }: View) {
  const { doctor_id } = service;
  const isAway = vacationOn(records, service, date) !== undefined;
  const booked = records.appointments
    .where(
      (each) =>
        each.appointment_date === date &&
        each.doctor_id === doctor_id &&
        each !== moving &&
        isStanding(each),
    )
    .map(asItRuns);
  const holds = records.slotHolds.where(
    (hold) =>
      hold.date === date &&
      hold.doctor_id === doctor_id &&
      ![holder].flat().includes(hold.holder) &&
      hold.expires_at > now,
  );
  const closed = records.closedSlots.where(
    (each) => each.date === date && each.service_id === service.id,
  );
  return (id: number, start_time: string, end_time: string, kind: Slot['kind']): Slot => {
    const period = { date, start_time, end_time };
    const isClosed = kind === 'regular' && closed.some((each) => overlap(each, period));
    const stateOf = (): SlotState => {
      if (isAway) return 'vacation';
      // Who walks in is seen between the others.
      if (kind === 'walk-in') return 'open';
      if (booked.some((appointment) => overlap(appointment, period))) return 'taken';
      if (holds.some((hold) => overlap(hold, period))) return 'held';
      return isClosed ? 'closed' : 'open';
    };
    return { id, service, ...period, state: stateOf(), isClosed, kind };
  };
}

/** All slots of a day, earliest first, those that are over too. A delay has moved them. */
export function slotsOn(records: Records, service: Service, date: string, view: View): Slot[] {
  const { minutes, is_active } = service;
  const sessions = is_active && minutes > 0 ? sessionsOn(records, service, date) : [];
  if (sessions.length === 0) return [];
  const slot = dayOf(records, service, date, view);
  const slots: Slot[] = [];
  let free = 0;
  for (const session of sessions) {
    const last = minutesOfDay(session.end_time) - minutes;
    for (let start = minutesOfDay(session.start_time); start <= last; start += minutes) {
      // A delayed session may reach into the next one.
      if (start < free) continue;
      free = start + minutes;
      const time = timeOfDay(start);
      slots.push(slot(slotId(service, date, time), time, timeOfDay(free), 'regular'));
    }
  }
  return slots;
}

/** Whether the doctor has closed a time of the schedule that somebody has, or is about to have. */
export function isClosedAt(records: Records, { id }: Service, period: Period): boolean {
  const isMeant = ({ service_id, date }: ClosedSlot) => service_id === id && date === period.date;
  return records.closedSlots.where(isMeant).some((each) => overlap(each, period));
}

/** Whether the doctor could see somebody at that time, be it a slot or not. */
export function isFreeAt(records: Records, service: Service, period: Period, view: View): boolean {
  const { date, start_time, end_time } = period;
  const { state } = dayOf(records, service, date, view)(0, start_time, end_time, 'custom');
  const isClosed = slotsOn(records, service, date, view).some(
    (slot) => slot.isClosed && overlap(slot, period),
  );
  return state === 'open' && !isClosed && isAhead(period, view.now);
}

const isAhead = ({ date, start_time }: Period, now: string) => `${date} ${start_time}` > now;

/** The first open slot that is still to come, on the day `from` or after it. */
export function nextOpenSlot(
  records: Records,
  service: Service,
  from: string,
  view: View,
  suits: (slot: Slot) => boolean = () => true,
): Slot | undefined {
  const today = view.now.slice(0, 10);
  const last = addDays(today, DAYS_AHEAD);
  for (let date = from > today ? from : today; date <= last; date = addDays(date, 1)) {
    const found = slotsOn(records, service, date, view).find(
      (slot) => slot.state === 'open' && isAhead(slot, view.now) && suits(slot),
    );
    if (found) return found;
  }
  return undefined;
}

/** The first free slot after an appointment's own, to which it could be moved. */
export function nextFreeSlot(records: Records, moving: Appointment, now: string): Slot | undefined {
  const service = serviceNamed(records, moving);
  const isAfter = ({ date, start_time }: Slot) =>
    `${date} ${start_time}` > `${moving.appointment_date} ${moving.start_time}`;
  return (
    service && nextOpenSlot(records, service, moving.appointment_date, { now, moving }, isAfter)
  );
}

function walkInAt(records: Records, service: Service, date: string, time: string, view: View) {
  const end = timeOfDay(Math.min(minutesOfDay(time) + service.minutes, LAST_MINUTE));
  return dayOf(records, service, date, view)(slotId(service, date, time), time, end, 'walk-in');
}

/** For somebody who stands at the desk: this minute, while the doctor is at work. */
export function walkInSlot(records: Records, service: Service, view: View): Slot | undefined {
  const date = view.now.slice(0, 10);
  const time = `${view.now.slice(11, 16)}:00`;
  const isInClinic = service.consultation_type >= PROCEDURE;
  const isAtWork = sessionsOn(records, service, date).some(
    ({ start_time, end_time }) => start_time <= time && time < end_time,
  );
  return service.is_active && isInClinic && isAtWork
    ? walkInAt(records, service, date, time, view)
    : undefined;
}

/** A time outside the schedule; refused where the doctor is away or has somebody else. */
export function addCustomSlot(
  records: Records,
  service: Service,
  period: Period,
  view: View,
): Slot {
  const { date, start_time, end_time } = period;
  if (!(start_time < end_time)) refuse(400, 'Please enter a valid time');
  const id = records.newId();
  const slot = dayOf(records, service, date, view)(Number(id), start_time, end_time, 'custom');
  if (slot.state !== 'open') refuse(409, refusals[slot.state]);
  records.customSlots.add({ id, service_id: service.id, date, start_time, end_time });
  return slot;
}

/** A walk-in slot can have the id of a regular one: the booking says which is meant. */
type Wanted = View & { isWalkIn?: boolean };

/** Nothing when the schedule no longer has it. */
export function slotById(records: Records, id: unknown, view: Wanted): Slot | undefined {
  const custom = records.customSlots.get(id);
  if (custom) {
    const { service_id, date, start_time, end_time } = custom;
    const service = records.services.get(service_id)!;
    return dayOf(records, service, date, view)(Number(id), start_time, end_time, 'custom');
  }
  const named = readSlotId(records, id);
  if (!named) return undefined;
  const { service, date, start_time } = named;
  return view.isWalkIn
    ? walkInAt(records, service, date, start_time, view)
    : slotsOn(records, service, date, view).find((slot) => slot.id === Number(id));
}

const refusals: Record<Exclude<SlotState, 'open'>, string> = {
  vacation: 'The doctor is on vacation on this day',
  taken: 'This slot is already booked',
  held: 'This slot is already booked',
  closed: 'The doctor is not available in this slot',
};

/** The slot that is to be booked, held or moved to; refused with `code` unless it can be. */
export function openSlot(records: Records, id: unknown, view: Wanted, code = 409): Slot {
  const slot = slotById(records, id, view);
  if (!slot?.service.is_active) refuse(code, 'This slot is no longer available');
  if (slot.state !== 'open') refuse(code, refusals[slot.state]);
  if (`${slot.date} ${slot.end_time}` <= view.now) refuse(code, 'The time of this slot has passed');
  return slot;
}

/** Keeps an open slot from everybody else for a while. */
export function holdSlot(
  records: Records,
  { id, service, date, start_time, end_time }: Slot,
  { holder, now }: { holder: string; now: string },
  minutes = HOLD_MINUTES,
): void {
  const expires_at = addMinutes(now, minutes);
  const { doctor_id } = service;
  records.slotHolds.add({
    id: String(id),
    doctor_id,
    date,
    start_time,
    end_time,
    holder,
    expires_at,
  });
}

/** Ends the holds of one holder: those of the given slots, or all. */
export function releaseSlots(records: Records, holder: string, ids?: unknown[]): void {
  for (const { id } of records.slotHolds.where((hold) => hold.holder === holder)) {
    if (!ids || ids.map(String).includes(id)) records.slotHolds.remove(id);
  }
}

/** Gives an appointment another time, and notes it in its journey. */
export function moveAppointment(
  appointment: Appointment,
  { date, start_time, end_time, before_delay }: Period & Pick<Appointment, 'before_delay'>,
  { now, by }: { now: string; by: string },
): void {
  appointment.former_dates.push(appointment.appointment_date);
  Object.assign(appointment, { appointment_date: date, start_time, end_time, before_delay });
  appointment.rank = minutesOfDay(start_time);
  appointment.status = 'confirmed';
  appointment.journey.push({ action: 'rescheduled', at: now, by, slot: `${date} ${start_time}` });
}

/** A slot as replies carry it. */
export const slotRecord = ({ id, service, start_time, end_time, state, isClosed, kind }: Slot) => ({
  id,
  start_time: twelveHours(start_time),
  end_time: twelveHours(end_time),
  patient_status: state === 'taken' || state === 'held' ? 1 : 0,
  doctor_status: isClosed ? 0 : 1,
  is_walkin: kind === 'walk-in',
  clinic_id: service.clinic_id,
});

/** What the slot replies say of a day; closed slots and those of a vacation are not offered. */
export function offeredOn(records: Records, service: Service, date: string, view: View) {
  const vacation = vacationOn(records, service, date);
  const slots = vacation ? [] : slotsOn(records, service, date, view);
  return {
    time_slots: slots.filter(({ isClosed }) => !isClosed).map(slotRecord),
    duration: service.minutes,
    vacation_data: vacation ?? {},
  };
}
