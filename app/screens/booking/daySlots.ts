import { isBooked } from '@/components/slots/slotGrid';
import { ask, isOk, meaningOf } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import { practiceDay } from '@/core/time/india';
import {
  type BookingTimeSlot,
  type DayPartTab,
  dayPartTabs,
  getTimeSlots,
  resetSelectedTimeSlots,
  type SlotGroups,
} from '@/core/time/slots';
import { getNextScheduleDate } from '@/services/booking';
import type { Body } from '@/services/operation';
import type { ReplyWith } from '@/services/request';

/** What can be chosen on one day. */
export interface DaySlots {
  groups: SlotGroups;
  tabs: DayPartTab[];
  /** The answer named slots, though they may all be over or taken. */
  isListed: boolean;
  /** The next day with a schedule, where this one has none. */
  nextAvailableSlotDate?: string;
}

/** The slots of a day, which not every operation puts into `data`. */
export type SlotsReply = ReplyWith<{
  data?: { time_slots?: BookingTimeSlot[] };
  time_slots?: BookingTimeSlot[];
  /** There when the doctor is away. */
  vacation_data?: { id?: string };
  follow_up_possible?: boolean;
  follow_up_end_date?: string;
}>;

const hasFree =
  (groups: SlotGroups) =>
  ({ id }: DayPartTab): boolean =>
    groups[id].some((slot) => !isBooked(slot));

/** The tab that is open at first: that of the first free slot. */
export const firstFreePart = ({ tabs, groups }: Pick<DaySlots, 'tabs' | 'groups'>): number =>
  Math.max(0, tabs.findIndex(hasFree(groups)));

/** The two answers about a day. */
export interface DayAnswers {
  reply: SlotsReply;
  nextDate: string | undefined;
}

/** The doctor's next day for what the body names. Not knowing it is no failure. */
export async function askNextDate(body: Body): Promise<string | undefined> {
  const { reply } = await ask(() => getNextScheduleDate(body), { say: false });
  return reply?.date || undefined;
}

/** Asks for both at once. A refusal is a day without slots; a lost connection fails the load. */
export async function askForDay(
  need: Need,
  body: Body,
  askForSlots: (body: Body) => Promise<SlotsReply>,
): Promise<DayAnswers> {
  const [reply, nextDate] = await Promise.all([
    need((cancelToken) => askForSlots({ ...body, cancelToken }), {
      accept: (answer) => meaningOf(answer) !== 'unanswered',
    }),
    askNextDate(body),
  ]);
  return { reply, nextDate };
}

/** A follow-up's time may end before the doctor's next day. Where either isn't known, it doesn't. */
export const isWithin = (nextDate: string | undefined, end: string | undefined): boolean =>
  !nextDate || !end || practiceDay(nextDate) <= practiceDay(end);

export const listedSlots = (reply: SlotsReply): BookingTimeSlot[] =>
  reply.data?.time_slots ?? reply.time_slots ?? [];

/**
 * A booking needs 15 minutes of notice and shows the parts of the day that have slots. A move takes
 * any slot that hasn't begun, and shows all three parts.
 */
export function readDay(
  { reply, ...answers }: DayAnswers,
  date: string,
  purpose: 'booking' | 'moving',
  now: Date,
): DaySlots {
  const isMoving = purpose === 'moving';
  const listed = isOk(reply) && reply.follow_up_possible !== false ? listedSlots(reply) : [];
  // The practice is also told of a procedure's closed slots, which nobody can be moved to.
  const offered = reply.vacation_data?.id ? [] : listed.filter((slot) => slot.doctor_status !== 0);
  const groups = getTimeSlots(isMoving, offered, true, 0, date !== practiceDay(now), now);
  const nextDate = isWithin(answers.nextDate, reply.follow_up_end_date)
    ? answers.nextDate
    : undefined;
  // Where all are over or taken, only a later day helps.
  const isUsedUp = !dayPartTabs.some(hasFree(groups)) && practiceDay(nextDate ?? date) > date;
  return {
    groups,
    tabs: isMoving ? dayPartTabs : resetSelectedTimeSlots(groups),
    isListed: listed.length > 0,
    nextAvailableSlotDate: offered.length === 0 || isUsedUp ? nextDate : undefined,
  };
}
