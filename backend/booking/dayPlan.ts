import type { Delay, Records, Schedule, Service, Vacation } from '../records';
import { isInRange } from './ranges';

/** One stretch of work of a doctor on one day, as late as it was marked. */
export interface Session {
  schedule: Schedule;
  start_time: string;
  end_time: string;
  delay?: Delay;
}

/** When a service is offered on a day, earliest first. */
export function sessionsOn(records: Records, { id }: Service, day: string): Session[] {
  return records.schedules
    .where((schedule) => schedule.service_id === id && isInRange(schedule, day))
    .map((schedule) => {
      const delay = records.delays.find(
        ({ schedule_id, date, confirmed }) =>
          confirmed && schedule_id === schedule.id && date === day,
      );
      const { start_time, end_time } = delay ?? schedule;
      return { schedule, start_time, end_time, delay };
    })
    .sort((one, other) => one.start_time.localeCompare(other.start_time));
}

/** The vacation that a day falls into. */
export const vacationOn = (
  records: Records,
  { doctor_id, clinic_id }: Pick<Vacation, 'doctor_id' | 'clinic_id'>,
  day: string,
): Vacation | undefined =>
  records.vacations.find(
    (vacation) =>
      vacation.doctor_id === doctor_id &&
      vacation.clinic_id === clinic_id &&
      vacation.start_date <= day &&
      day <= vacation.end_date,
  );
