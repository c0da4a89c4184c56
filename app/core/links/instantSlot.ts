import { getTimeSlotFromDate } from '@/core/time/slots';

const FIFTEEN_MINUTES = 15 * 60 * 1000;
const INDIA_OFFSET = 5.5 * 60 * 60 * 1000;

const two = (value: number) => String(value).padStart(2, '0');

const clockTime = (moment: Date) =>
  `${two(moment.getHours())}:${two(moment.getMinutes())}:${two(moment.getSeconds())}+05:30`;

/**
 * The quarter of an hour that starts when the link of an instant consultation was made, or now when
 * nobody knows.
 */
export function instantSlot(linkGeneratedAt: string, now: Date) {
  const made = new Date(`${linkGeneratedAt.replace(' ', 'T').split('+')[0]}Z`);
  const start = Number.isNaN(made.getTime()) ? now : made;
  const end = new Date(start.getTime() + FIFTEEN_MINUTES);
  return {
    selectedDay: new Date(start.getTime() + INDIA_OFFSET).toISOString().slice(0, 10),
    instantConsultationStartTime: clockTime(start),
    instantConsultationEndTime: clockTime(end),
    selectedTime: {
      start_time: getTimeSlotFromDate(start),
      end_time: getTimeSlotFromDate(end),
      id: null,
    },
  };
}
