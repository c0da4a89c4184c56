import { dateFormat } from '@/core/time/dates';
import {
  SET_COMPLETE_DATE,
  SET_IS_ARROW_SELECTED,
  SET_SELECTED_DATE,
  SET_SELECTED_DATE_INDEX_DASHBOARD,
} from '@/screens/clinic/slice';
import { SET_SELECTED_DATE_DASHBOARD } from './slice';

const DAY_MS = 86_400_000;

/** That many days later, at the same time of day. */
export function daysLater(date: Date, days: number): Date {
  const later = new Date(date);
  later.setDate(date.getDate() + days);
  return later;
}

/** How many calendar days a YYYY-MM-DD lies ahead; a past one counts as today. */
export function calculateIndex(day: string, now: Date): number {
  return Math.max(0, Math.round((Date.parse(day) - Date.parse(dateFormat(now))) / DAY_MS));
}

/** What a new day changes: the list's own date, and the one that a booking starts with. */
const dayActions = (date: Date) => [
  { type: SET_SELECTED_DATE_DASHBOARD, payload: date },
  { type: SET_SELECTED_DATE, payload: date },
  { type: SET_COMPLETE_DATE, payload: dateFormat(date) },
];

export const arrowActions = (selectedDate: Date, days: 1 | -1) => [
  // First, because the new date is fetched as the arrows want it.
  { type: SET_IS_ARROW_SELECTED, payload: true },
  ...dayActions(daysLater(selectedDate, days)),
];

/** For a day picked in a calendar, given as YYYY-MM-DD. */
export function calendarActions(day: string, now: Date) {
  const [year, month, date] = day.split('-').map(Number);
  const picked = new Date(now);
  picked.setFullYear(year, month - 1, date);
  return [
    ...dayActions(picked),
    { type: SET_SELECTED_DATE_INDEX_DASHBOARD, payload: calculateIndex(day, now) },
  ];
}
