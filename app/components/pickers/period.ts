import { palette } from '@/core/theme';
import { addDays, practiceDay } from '@/core/time/india';

/** Days as YYYY-MM-DD, both included; empty while nothing is picked. */
export interface DayRange {
  start: string;
  end: string;
}

export const noRange: DayRange = { start: '', end: '' };

/** The range after a tap on a day: it grows to later days, and begins anew with an earlier one. */
export function pickDay({ start, end }: DayRange, day: string, longestSpan?: number): DayRange {
  if (!start || day < end) return { start: day, end: day };
  const last = longestSpan === undefined ? day : addDays(start, longestSpan);
  return { start, end: day < last ? day : last };
}

export const periods = ['Today', 'Last 7 Days', 'Last 30 Days', 'Date Range'];
export const DATE_RANGE = 3;

const daysBack = [0, 7, 30];

/** The days of one of the `periods`; those of the last are the picked ones. */
export function periodRange(period: number, range: DayRange, now: Date): DayRange {
  if (period === DATE_RANGE) return range;
  return { start: addDays(now, -daysBack[period]), end: practiceDay(now) };
}

/** The marks of a month calendar with `markingType="period"`. Days before `greyBefore` are grey. */
export function getMarkedDates({ start, end }: DayRange, greyBefore = '') {
  const marks: Record<string, object> = {};
  for (let day = start; start && day <= end; day = addDays(day, 1)) {
    const isStart = day === start;
    const isEnd = day === end;
    const ink = day < greyBefore && start !== end ? palette.warmGrey5 : palette.primary;
    marks[day] =
      isStart || isEnd
        ? { startingDay: isStart, endingDay: isEnd, color: ink, textColor: palette.white }
        : { color: palette.selectedFilterBG, textColor: ink };
  }
  return marks;
}
