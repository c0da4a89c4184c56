import type { DayRange } from '@/components/pickers/period';
import { palette } from '@/core/theme';
import { dayFirst } from '@/core/time/dates';
import { addDays } from '@/core/time/india';

export const periods = ['All', 'Last 7 Days', 'Last 30 Days', 'Date Range'] as const;
export type Period = (typeof periods)[number];

/** What is asked for. A range of which no day was picked is today. */
export function datesOf(period: Period, { start, end }: DayRange, today: string) {
  if (period === 'All') return { start_date: null, end_date: null };
  if (period === 'Date Range') return { start_date: start || today, end_date: end || today };
  return { start_date: addDays(today, period === 'Last 7 Days' ? -7 : -30), end_date: today };
}

/** A tap on or after the range's start moves its end; one before it begins a new range. */
export const rangeAfterTap = ({ start }: DayRange, day: string): DayRange =>
  start && day >= start ? { start, end: day } : { start: day, end: day };

/** YYYY-MM-DD as DD/MM/YYYY. */
export const getFormattedDate = (day: string | null): string => dayFirst(day ?? '');

export interface DayMark {
  disabled?: boolean;
  /** The day has files, and can be picked. */
  isEnabledDate?: boolean;
  textColor?: string;
  color?: string;
  startingDay?: boolean;
  selected?: boolean;
  endingDay?: boolean;
}

const rangeEnd = { color: palette.primary, startingDay: true, selected: true, endingDay: true };
const between = { color: '#F7F8FC', selected: true, textColor: palette.primary };

/** The calendar's marks: the days with files, and over them the range. */
export function getMarkedDates(
  daysWithFiles: readonly string[],
  { start, end }: DayRange,
  today: string,
): Record<string, DayMark> {
  const marks: Record<string, DayMark> = { [today]: { disabled: true } };
  for (const day of daysWithFiles) {
    marks[day] = { disabled: false, isEnabledDate: true, textColor: 'black' };
  }
  for (let day = start; day && day <= end; day = addDays(day, 1)) {
    marks[day] = { ...marks[day], ...(day === start || day === end ? rangeEnd : between) };
  }
  return marks;
}
