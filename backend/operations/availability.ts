import { isInRange, isSameRange, makeRoom, overlap, type Range } from '../booking/ranges';
import {
  inBothPlaces,
  logServiceChange,
  type Plan,
  planOf,
  planToChange,
  shownDay,
} from '../booking/scheduleChanges';
import { serviceNamed } from '../booking/slots';
import { calendarDay, minutesOfDay, timeOfDay, twelveHours } from '../dates';
import { type Id, type Operations, type Request, refuse, type Sender, text } from '../operation';
import type { Delay, Records, Schedule, Service } from '../records';

const PERMISSION = 'create_manage_doctor_timeslot_allow';

/** A range is sent by its values, with the type or procedure that it is of. */
type SentRange = Sender & {
  consultation_type?: Id;
  procedure_id?: Id;
  slot_type: Id;
  start_date: string;
  end_date: string;
  start_time: string;
  end_time: string;
  days_of_week: Id[];
};
type NewRange = SentRange & {
  /** Only asks which ranges it would replace. */
  check_is_conflicting?: boolean;
  force_overwrite?: boolean;
  /** Those that the user has agreed to replace. */
  conflicting_schedules?: Id[];
};

const dayNames = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** The weekly hours of a service, and the delays that were marked on them. */
export const operations = {
  ...inBothPlaces({
    'get-slots-by-consultation-type': listRanges,
    'get-slots-by-procedure-id': listRanges,
    'add-slots-by-consultation-type': addRange,
    'add-slots-by-procedure-id': addRange,
    'delete-slots-by-consultation-type': deleteRange,
    'delete-slots-by-procedure-id': deleteRange,
  }),

  /** The next delay of a range, or else the last one. */
  'POST api/v1/mark_delay_schedule': (request) => {
    const delays = delaysAskedFor(request);
    const delay = delays.find(({ date }) => date >= request.today) ?? delays.at(-1);
    const msg = 'No delay is marked for this time slot';
    return delay ? delayRecord(delay) : refuse(404, msg, { msg });
  },

  'POST api/v1/show_delay_dates': (request) => {
    const from = calendarDay(request.body.start_date);
    const to = calendarDay(request.body.end_date);
    const delays = delaysAskedFor(request).filter(({ date }) => from <= date && date <= to);
    return { schedules: delays.map(delayRecord) };
  },
} satisfies Operations;

function serviceOf({ records, body }: Request, plan: Plan): Service {
  const { consultation_type, procedure_id } = body;
  return (
    serviceNamed(records, { ...plan, consultation_type, procedure_id }) ??
    refuse(404, 'Please set duration and fees first')
  );
}

const rangesOf = (records: Records, { id }: Service) =>
  records.schedules
    .where(({ service_id }) => service_id === id)
    .sort((one, other) =>
      `${one.start_date} ${one.start_time}`.localeCompare(
        `${other.start_date} ${other.start_time}`,
      ),
    );

const delaysOf = (records: Records, scheduleId: string) =>
  records.delays
    .where(({ schedule_id, confirmed }) => confirmed && schedule_id === scheduleId)
    .sort((one, other) => one.date.localeCompare(other.date));

function listRanges(request: Request) {
  const { records, today } = request;
  const ranges = rangesOf(records, serviceOf(request, planOf(request)));
  return {
    RequestData: ranges
      .filter(({ end_date }) => !end_date || end_date >= today)
      .map(({ id, start_date, end_date, days, start_time, end_time }) => ({
        doctor_schedule_id: id,
        start_date,
        end_date,
        days,
        start_time: `${start_time}+05:30`,
        end_time: `${end_time}+05:30`,
        delay_marked_for: delaysOf(records, id).length > 0,
      })),
  };
}

function rangeOf({ body }: Request<SentRange>): Range {
  const start_date = calendarDay(body.start_date);
  const end_date = calendarDay(body.end_date);
  const [start, end] = [body.start_time, body.end_time].map((time) => minutesOfDay(text(time)));
  const given: unknown[] = Array.isArray(body.days_of_week) ? body.days_of_week : [];
  const days = [...new Set(given.map(Number))].sort();
  if (!start_date || (text(body.end_date) && end_date < start_date)) {
    refuse(400, 'Please choose valid date(s)');
  }
  if (!(start <= end)) refuse(400, 'Please choose valid time slot');
  if (days.length === 0 || days.some((day) => !dayNames[day])) {
    refuse(400, 'Please choose valid day(s)');
  }
  return { start_date, end_date, days, start_time: timeOfDay(start), end_time: timeOfDay(end) };
}

/** On its days a range takes the place of those that it overlaps, but only of those that the user has seen. */
function addRange(request: Request<NewRange>) {
  const { records, body } = request;
  const service = serviceOf(request, planToChange(request, [PERMISSION]));
  const range = rangeOf(request);
  const conflicts = rangesOf(records, service).filter((other) => overlap(range, other));
  if (body.check_is_conflicting) {
    return { conflicting_schedules: conflicts.map(({ service_id, ...schedule }) => schedule) };
  }
  const { force_overwrite, conflicting_schedules } = body;
  const isForced = force_overwrite && Array.isArray(conflicting_schedules);
  const agreed = isForced ? conflicting_schedules.map(String) : [];
  if (conflicts.some(({ id }) => !agreed.includes(id))) {
    refuse(409, 'This time slot overlaps another one');
  }
  for (const conflict of conflicts) {
    const { id, service_id, ...old } = conflict;
    replace(request, service, conflict, makeRoom(old, range));
  }
  keepDelays(
    records,
    records.schedules.add({ id: records.newId(), service_id: service.id, ...range }),
  );
  logServiceChange(request, service, 'new_slot', `Time slot added: ${described(range)}`);
  return { message: 'Time Slot added successfully' };
}

/** A range is named by its values. */
function deleteRange(request: Request<SentRange>) {
  const service = serviceOf(request, planToChange(request, [PERMISSION]));
  const range = rangeOf(request);
  const found = rangesOf(request.records, service).find((each) => isSameRange(each, range));
  if (!found) refuse(404, 'This time slot no longer exists');
  replace(request, service, found, { lost: found, kept: [] });
  const message = `Slots deleted successfully for consultation type ${service.consultation_type}`;
  return { message };
}

/** A doctor who comes late that day does so whatever becomes of the hours, if they still cover it. */
function keepDelays(records: Records, schedule: Schedule): void {
  const { id: schedule_id, service_id, start_time, end_time } = schedule;
  for (const delay of records.delays.where(({ waits_for }) => waits_for === service_id)) {
    const isCovered = start_time <= delay.start_time && delay.start_time < end_time;
    if (!isCovered || !isInRange(schedule, delay.date)) continue;
    Object.assign(delay, { schedule_id, waits_for: undefined });
    if (!delay.end_time || delay.end_time > end_time) delay.end_time = end_time;
  }
}

/** Takes hours away. A delay stays with the days that it was marked for. */
function replace(
  request: Request,
  service: Service,
  { id, end_time }: Schedule,
  { lost, kept }: { lost: Range; kept: Range[] },
): void {
  const { records } = request;
  records.schedules.remove(id);
  const left = kept.map((range) =>
    records.schedules.add({ ...range, id: records.newId(), service_id: service.id }),
  );
  for (const delay of records.delays.where(({ schedule_id }) => schedule_id === id)) {
    const schedule = left.find((each) => isInRange(each, delay.date));
    if (schedule) {
      delay.schedule_id = schedule.id;
      continue;
    }
    delay.waits_for = service.id;
    if (delay.end_time === end_time) delay.end_time = '';
  }
  logServiceChange(request, service, 'delete_slot', `Time slot deleted: ${described(lost)}`);
}

function described({ start_date, end_date, days, start_time, end_time }: Range): string {
  const dates = [start_date, end_date].filter(Boolean).map(shownDay).join(' to ');
  const weekdays = days.map((day) => dayNames[day]).join(', ');
  return `${twelveHours(start_time)} - ${twelveHours(end_time)}, ${dates} (${weekdays})`;
}

function delaysAskedFor(request: Request): Delay[] {
  const { records, body } = request;
  const schedule = records.schedules.get(body.schedule_id);
  const service = schedule && records.services.get(schedule.service_id);
  const msg = 'This time slot no longer exists';
  if (!service) refuse(404, msg, { msg });
  planOf(request, service);
  return delaysOf(records, schedule.id);
}

const delayRecord = ({ date, start_time, end_time, schedule_id }: Delay) => ({
  date,
  start_time: `${start_time}+05:30`,
  end_time: `${end_time}+05:30`,
  doctor_schedule_id: schedule_id,
});
