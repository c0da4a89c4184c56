/*
 * Keeps the latest times picked so far for a booking. Each function takes the times already held
 * and one newly applied time, and returns a new value without changing its input, so the results
 * can be put into the store as they are. The functions differ in what they compare: a date with
 * its time, whole texts, or two times read on one and the same date.
 */
import { toMoment } from '@/core/time/india';
import type { PhysicalConsultState } from './slice';

type TimeSlots = Pick<PhysicalConsultState, 'latestTimeSlot' | 'latestDate'>;

const instant = (date: string | null, time: string | null) => toMoment(`${date}T${time}`).getTime();

/** The later of the kept and the new customised time; equal instants keep the kept one. */
export function laterOf(kept: TimeSlots, next: { date: string; time: string }): TimeSlots {
  // With nothing kept, the new time wins before any instant is worked out. If either instant is
  // NaN the comparison is false, so the kept time stays.
  const isLater =
    !kept.latestTimeSlot ||
    instant(next.date, next.time) > instant(kept.latestDate, kept.latestTimeSlot);
  return isLater
    ? { latestTimeSlot: next.time, latestDate: next.date }
    : { latestTimeSlot: kept.latestTimeSlot, latestDate: kept.latestDate };
}

/** Texts that name no instant (bare times of day) keep their order of arrival. */
function byInstant(first: string, second: string): number {
  const difference = toMoment(first).getTime() - toMoment(second).getTime();
  return Number.isNaN(difference) ? 0 : difference;
}

export function pushSlotTimes(
  { slotTimes, latestSlotTimes }: Pick<PhysicalConsultState, 'slotTimes' | 'latestSlotTimes'>,
  applied: { slot_id: string; date: string; start_time: string; end_time: string },
): Pick<PhysicalConsultState, 'slotTimes' | 'latestSlotTimes'> {
  const kept = slotTimes[applied.slot_id] ?? { start_times: [], end_times: [] };
  // The copies matter because sort works in place and would reorder the array that was passed in.
  // Starts and ends are sorted apart, so the same index in both need not be the same slot.
  const start_times = [...kept.start_times, applied.start_time].sort(byInstant);
  const end_times = [...kept.end_times, applied.end_time].sort(byInstant);
  return {
    slotTimes: { ...slotTimes, [applied.slot_id]: { start_times, end_times } },
    latestSlotTimes: {
      ...latestSlotTimes,
      [applied.slot_id]: {
        date: applied.date,
        latest_start_time: start_times.at(-1)!,
        latest_end_time: end_times.at(-1)!,
      },
    },
  };
}

export function withProcedureTimes(
  times: PhysicalConsultState['procedureTimes'],
  applied: { procedure_settings_id: string; start_time: string; end_time: string; date: string },
): PhysicalConsultState['procedureTimes'] {
  const kept = times[applied.procedure_settings_id];
  // Both times are read on the applied date, so the time of day decides: a kept 10:30 stays
  // against a new 09:45. A missing or empty old time gives way to the new one.
  const later = (old: string | null | undefined, next: string) =>
    old && instant(applied.date, old) > instant(applied.date, next) ? old : next;
  return {
    ...times,
    [applied.procedure_settings_id]: {
      latest_start_time: later(kept?.latest_start_time, applied.start_time),
      latest_end_time: later(kept?.latest_end_time, applied.end_time),
      date: applied.date,
      isPremiumSlot: true,
    },
  };
}
