import { addDays, weekdayOf } from '../dates';
import type { Schedule } from '../records';

/** Weekly hours between two dates; without an end they go on for good. */
export type Range = Omit<Schedule, 'id' | 'service_id'>;

const hasSameTimes = (one: Range, other: Range) =>
  one.start_time === other.start_time && one.end_time === other.end_time;

export const isSameRange = (one: Range, other: Range): boolean =>
  hasSameTimes(one, other) &&
  one.start_date === other.start_date &&
  one.end_date === other.end_date &&
  [...one.days].sort().join() === [...other.days].sort().join();

export const isInRange = ({ start_date, end_date, days }: Range, day: string): boolean =>
  start_date <= day && (!end_date || day <= end_date) && days.includes(weekdayOf(day));

const isOver = ({ end_date }: Range, day: string) => Boolean(end_date) && end_date < day;

/** Whether any day is left: a range of a few days may have none of its weekdays. */
function hasDays(range: Range): boolean {
  const week = [0, 1, 2, 3, 4, 5, 6].map((days) => addDays(range.start_date, days));
  return week.some((day) => isInRange(range, day));
}

const laterDay = (one: string, other: string) => (one > other ? one : other);
const earlierEnd = (one: string, other: string) =>
  one && other ? [one, other].sort()[0] : one || other;

/** The days on which both apply, with the hours of the first. */
const commonDays = (one: Range, other: Range): Range => ({
  ...one,
  start_date: laterDay(one.start_date, other.start_date),
  end_date: earlierEnd(one.end_date, other.end_date),
  days: one.days.filter((day) => other.days.includes(day)),
});

export const overlap = (one: Range, other: Range): boolean =>
  !isOver(one, other.start_date) &&
  !isOver(other, one.start_date) &&
  hasDays(commonDays(one, other)) &&
  (hasSameTimes(one, other) ||
    (one.start_time < other.end_time && other.start_time < one.end_time));

/** What a range loses to one that overlaps it, and what it keeps: its other dates and weekdays. */
export function makeRoom(range: Range, taken: Range): { lost: Range; kept: Range[] } {
  const lost = commonDays(range, taken);
  const kept = [
    { ...range, end_date: addDays(lost.start_date, -1) },
    { ...lost, days: range.days.filter((day) => !lost.days.includes(day)) },
    ...(lost.end_date ? [{ ...range, start_date: addDays(lost.end_date, 1) }] : []),
  ];
  return { lost, kept: kept.filter((each) => !isOver(each, each.start_date) && hasDays(each)) };
}
