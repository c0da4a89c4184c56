import type { ImageSourcePropType } from 'react-native';
import { atTime, DAY, daysLater, indiaTime, MINUTE, practiceDay } from './india';
import { readSlotTime, twoDigits } from './times';

export { getTimeSlotFromDate, getTimeSlotFromTime } from './times';

/** One bookable slot; `id` together with `is_walkin` names it. */
export interface BookingTimeSlot {
  id: number | string;
  /** hh:mm AM or PM */
  start_time: string;
  end_time: string;
  /** 1: a patient has booked it. */
  patient_status?: number;
  /** 1: the doctor has it open. */
  doctor_status?: number;
  is_walkin?: boolean;
  clinic_id?: number | string;
  isSelected?: boolean;
  /** The slot's day, YYYY-MM-DD. */
  selectedDay?: string;
}

export type DayPart = 'morning' | 'afternoon' | 'evening';

export type SlotGroups<Slot = BookingTimeSlot> = Record<DayPart, Slot[]>;

export interface DayPartTab {
  icon: ImageSourcePropType;
  name: string;
  id: DayPart;
}

/** One day of the strip under a booking calendar. */
export interface CalendarDay {
  /** Monday 0 to Sunday 6. */
  day_of_week: number;
  weekDay: string;
  weekDayFull: string;
  /** The day of the month in two digits. */
  date: string;
  completeDate: string;
}

const dayNames = ['Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday', 'Sunday'];

export function getFormattedObjForCalendarSlot(start: Date, count: number): CalendarDay[] {
  return Array.from({ length: Math.max(0, count) }, (_, index) => {
    const moment = daysLater(start, index);
    const { day, weekday } = indiaTime(moment);
    const day_of_week = (weekday + 6) % 7;
    return {
      day_of_week,
      weekDay: dayNames[day_of_week][0],
      weekDayFull: dayNames[day_of_week],
      date: twoDigits(day),
      completeDate: practiceDay(moment),
    };
  });
}

export function getNextDays(count = 7, start = new Date()): CalendarDay[] {
  return getFormattedObjForCalendarSlot(start, count);
}

/** A week around two dates, which starts today when the first of them is near. */
export function getNextAndPreviousDays(first: Date, second: Date, now = new Date()): CalendarDay[] {
  const days = (one: Date, other: Date) =>
    Math.ceil(Math.abs(one.getTime() - other.getTime()) / DAY);
  if (days(first, now) <= 3) return getNextDays(7, now);
  if (days(second, first) <= 3) return getNextDays(7, daysLater(second, -6));
  return getNextDays(7, daysLater(first, -3));
}

/** The slot's start on a YYYY-MM-DD day; without a day, today at the current second. */
export function getDateFromSlotTime(slotTime: string, dateText?: string, now = new Date()): Date {
  const { hours, minutes } = readSlotTime(slotTime);
  if (dateText) return atTime(dateText, hours, minutes);
  return new Date(atTime(now, hours, minutes).getTime() + (now.getTime() % MINUTE));
}

function dayPart({ start_time }: BookingTimeSlot): DayPart {
  const { hours } = readSlotTime(start_time);
  if (hours < 12) return 'morning';
  return hours < 18 ? 'afternoon' : 'evening';
}

/**
 * Sorts slots into the parts of the day. On the first day of the strip, unless `force` is set, those
 * that have begun are left out, and without `zeroLead` those that begin within 15 minutes.
 */
export function getTimeSlots<Slot extends BookingTimeSlot>(
  zeroLead: boolean,
  slots: Slot[] | null | undefined,
  showAll: boolean,
  dayIndex: number,
  force?: boolean,
  now = new Date(),
): SlotGroups<Slot> {
  const groups: SlotGroups<Slot> = { morning: [], afternoon: [], evening: [] };
  const lead = zeroLead ? 0 : 15 * MINUTE;
  for (const slot of slots ?? []) {
    if (!showAll && slot.doctor_status !== 1) continue;
    if (dayIndex === 0 && !force) {
      const start = getDateFromSlotTime(slot.start_time, undefined, now);
      if (start.getTime() - now.getTime() < lead) continue;
    }
    groups[dayPart(slot)].push({ ...slot, isSelected: true });
  }
  return groups;
}

export const dayPartTabs: DayPartTab[] = [
  { icon: require('@/assets/images/morning/morning.png'), name: 'Morning', id: 'morning' },
  { icon: require('@/assets/images/sun/sun.png'), name: 'Afternoon', id: 'afternoon' },
  { icon: require('@/assets/images/moon/moon.png'), name: 'Evening', id: 'evening' },
];

/** The tabs of those parts of the day that have slots. */
export function resetSelectedTimeSlots(groups: Partial<SlotGroups>): DayPartTab[] {
  return dayPartTabs.filter(({ id }) => groups[id]?.length);
}
