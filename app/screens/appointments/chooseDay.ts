import { dateFormat } from '@/core/time/dates';
import { daysBetween, daysLater } from '@/core/time/india';
import {
  SET_COMPLETE_DATE,
  SET_IS_ARROW_SELECTED,
  SET_SELECTED_DATE,
  SET_SELECTED_DATE_INDEX_DASHBOARD,
} from '@/screens/clinic/slice';
import { SET_SELECTED_DATE_DASHBOARD } from './slice';

/** How many calendar days a YYYY-MM-DD lies ahead; a past one counts as today. */
export function calculateIndex(day: string, now: Date): number {
  return Math.max(0, daysBetween(now, day));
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
  return [
    ...dayActions(daysLater(now, daysBetween(now, day))),
    { type: SET_SELECTED_DATE_INDEX_DASHBOARD, payload: calculateIndex(day, now) },
  ];
}
