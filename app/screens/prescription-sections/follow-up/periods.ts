import { addDays, daysBetween } from '@/core/time/india';

export const periods = [7, 15, 30, 90, 180].map((days) => ({ label: `After ${days} Days`, days }));

export type Period = (typeof periods)[number];

export const getPeriodDate = ({ days }: Period, today: string): string => addDays(today, days);

/** The position of the period that ends on a day, however that day was chosen; -1 for none. */
export const checkExactDaysThreshold = (day: string, today: string): number =>
  periods.findIndex(({ days }) => days === daysBetween(today, day));

/** The calendar offers 180 days, today among them. */
export const lastFollowUpDay = (today: string): string => addDays(today, 179);

/** The day of a reminder; "" when the backend says that there is none. */
export function reminderDay(reminders?: { FollowUp_Date?: string | null }[] | null): string {
  const day = reminders?.[0]?.FollowUp_Date ?? '';
  return day.toLowerCase() === 'none' ? '' : day;
}
