import { indiaTime, practiceDay } from '@/core/time/india';
import { getTimeSlotFromDate, twoDigits } from '@/core/time/times';

const FIFTEEN_MINUTES = 15 * 60 * 1000;

function clockTime(moment: Date): string {
  const { hours, minutes, seconds } = indiaTime(moment);
  return `${[hours, minutes, seconds].map(twoDigits).join(':')}+05:30`;
}

/**
 * The quarter of an hour that starts when the link of an instant consultation was made, or now when
 * nobody knows.
 */
export function instantSlot(linkGeneratedAt: string, now: Date) {
  const made = new Date(`${linkGeneratedAt.replace(' ', 'T').split('+')[0]}Z`);
  const start = Number.isNaN(made.getTime()) ? now : made;
  const end = new Date(start.getTime() + FIFTEEN_MINUTES);
  return {
    selectedDay: practiceDay(start),
    instantConsultationStartTime: clockTime(start),
    instantConsultationEndTime: clockTime(end),
    selectedTime: {
      start_time: getTimeSlotFromDate(start),
      end_time: getTimeSlotFromDate(end),
      id: null,
    },
  };
}
