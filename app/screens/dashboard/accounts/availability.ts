import { getmonthDateYY } from '@/core/time/dates';
import { isSameDay, startOfDay } from '@/core/time/india';
import { getTime } from '@/core/time/times';
import type { DoctorAccount } from '../doctorAccount';

/** Shorter texts hold no times. */
const NO_TIMES = 4;

const hasTimes = ({ availability_slot_today }: DoctorAccount) =>
  availability_slot_today.length > NO_TIMES;

/** When the doctor can be seen on the chosen day. */
export function getText(account: DoctorAccount): string {
  if (account.on_vacation) return 'On Vacation';
  if (!hasTimes(account)) return 'No Slots Available';
  const [start, end] = account.availability_slot_today.split('-');
  return `${getTime(start.trim())} - ${getTime(end?.trim())}`;
}

/** The chosen day in "Availability for ...". No date has been chosen before the first change. */
export function dayLabel(date: unknown, now: Date): string {
  const isDate = date instanceof Date && !Number.isNaN(date.getTime());
  if (!isDate || isSameDay(date, now)) return 'today';
  return getmonthDateYY(date) ?? '';
}

/** Who works on that day can be late, unless the day is over. */
export function mayBeDelayed(account: DoctorAccount, day: Date, now: Date): boolean {
  return !account.date_selected_on_vacation && hasTimes(account) && day >= startOfDay(now);
}
