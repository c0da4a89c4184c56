import { addDays, addMinutes, daysBetween, msOf, weekdayOf } from './dates';
import type { Appointment, Records, Schedule } from './records';

const DAYS_AHEAD = 30;

export interface Slot {
  date: string;
  start_time: string;
  end_time: string;
}

/** Whether the doctor has nobody else in that time. */
export function isFree(
  records: Records,
  { id, doctor_id }: Appointment,
  { date, start_time, end_time }: Slot,
): boolean {
  return !records.appointments.find(
    (other) =>
      other.doctor_id === doctor_id &&
      other.appointment_date === date &&
      other.id !== id &&
      other.status !== 'cancelled' &&
      other.status !== 'no show' &&
      other.start_time < end_time &&
      other.end_time > start_time,
  );
}

/** The first slot from now on in which the appointment's doctor offers its service and is free. */
export function nextFreeSlot(
  records: Records,
  appointment: Appointment,
  now: string,
): Slot | undefined {
  const { doctor_id, clinic_id, start_time, end_time, appointment_date } = appointment;
  const minutes = lengthOf(start_time, end_time);
  const schedules = schedulesFor(records, appointment);
  for (let day = 0; day <= DAYS_AHEAD; day += 1) {
    const date = addDays(now.slice(0, 10), day);
    if (isAway(records, doctor_id, clinic_id, date)) continue;
    const free = slotsOf(schedules, date, minutes).find((slot) => {
      const isOwnPlace = date === appointment_date && slot.start_time === start_time;
      const isAhead = `${date} ${slot.start_time}` > now;
      return !isOwnPlace && isAhead && isFree(records, appointment, slot);
    });
    if (free) return free;
  }
  return undefined;
}

const lengthOf = (start: string, end: string) =>
  (msOf(`2000-01-01 ${end}`) - msOf(`2000-01-01 ${start}`)) / 60_000;

function schedulesFor(records: Records, appointment: Appointment): Schedule[] {
  const { doctor_id, clinic_id, consultation_type, procedure_id } = appointment;
  const services = records.services
    .where(
      (service) =>
        service.doctor_id === doctor_id &&
        service.clinic_id === clinic_id &&
        (procedure_id
          ? service.id === procedure_id
          : service.consultation_type === consultation_type),
    )
    .map(({ id }) => id);
  return records.schedules
    .where(({ service_id }) => services.includes(service_id))
    .sort((one, other) => one.start_time.localeCompare(other.start_time));
}

const isAway = (records: Records, doctorId: string, clinicId: string, date: string) =>
  records.vacations.find(
    ({ doctor_id, clinic_id, start_date, end_date }) =>
      doctor_id === doctorId &&
      clinic_id === clinicId &&
      daysBetween(start_date, date) >= 0 &&
      daysBetween(date, end_date) >= 0,
  ) !== undefined;

function slotsOf(schedules: Schedule[], date: string, minutes: number): Slot[] {
  const slots: Slot[] = [];
  for (const { start_date, end_date, days, start_time, end_time } of schedules) {
    if (date < start_date || date > end_date || !days.includes(weekdayOf(date))) continue;
    let start = `${date} ${start_time}`;
    for (;;) {
      const end = addMinutes(start, minutes);
      if (minutes <= 0 || end > `${date} ${end_time}`) break;
      slots.push({ date, start_time: start.slice(11), end_time: end.slice(11) });
      start = end;
    }
  }
  return slots;
}
