import { tConvert } from '@/core/time/times';
import { fullDayTime, type HalfDay } from '@/core/time/typedTime';

/** A stretch of work of the doctor on the chosen day. */
export interface DelaySchedule {
  doctor_schedule_id: string;
  /** 24-hour times with seconds; an offset may follow. */
  start_time: string;
  end_time: string;
  /** 1: a delay has been marked on it already. */
  status?: string | number;
}

/** The times of a schedule as they are typed. */
export interface TypedTimes {
  startHr: string;
  startMin: string;
  startAMPM: HalfDay;
  endHr: string;
  endMin: string;
  endAMPM: HalfDay;
}

export type EditedSchedule = DelaySchedule & TypedTimes;

export interface TimeErrors {
  start: string;
  end: string;
}

export const noErrors: TimeErrors = { start: '', end: '' };

const INVALID = 'Please enter a valid time';
const OVERLAP = 'Slot overlap is not possible';

/** Hour, minute and half of the day of a 24-hour time. */
export function twelveHours(time: string): [hour: string, minute: string, half: HalfDay] {
  const text = tConvert(time.split('+')[0]);
  return [text.slice(0, 2), text.slice(3, 5), text.slice(-2) as HalfDay];
}

export function withTypedTimes(schedule: DelaySchedule): EditedSchedule {
  const [startHr, startMin, startAMPM] = twelveHours(schedule.start_time);
  const [endHr, endMin, endAMPM] = twelveHours(schedule.end_time);
  return { ...schedule, startHr, startMin, startAMPM, endHr, endMin, endAMPM };
}

export const startOf = ({ startHr, startMin, startAMPM }: TypedTimes): string =>
  fullDayTime(startHr, startMin, startAMPM);

export const endOf = ({ endHr, endMin, endAMPM }: TypedTimes): string =>
  fullDayTime(endHr, endMin, endAMPM);

/**
 * Late is never early: the new start is not before the listed one. The end may lie anywhere after
 * it, as long as the doctor is free for what comes next.
 */
export function validateTimeSlots(
  edited: TypedTimes,
  schedules: DelaySchedule[],
  index: number,
): TimeErrors {
  const hasStart = edited.startHr !== '' && edited.startMin !== '';
  const hasEnd = edited.endHr !== '' && edited.endMin !== '';
  const start = startOf(edited);
  const end = endOf(edited);
  const isEarly = start < schedules[index].start_time.slice(0, 5);
  const next = schedules[index + 1]?.start_time.slice(0, 5);
  const endError = () => {
    if (!hasEnd || (hasStart && end <= start)) return INVALID;
    return next && next < end ? OVERLAP : '';
  };
  return { start: !hasStart || isEarly ? INVALID : '', end: endError() };
}
