import { isInstant } from '@/core/records/consultationLabels';
import { MINUTE, toMoment } from '@/core/time/india';
import { readServerDateTime } from '@/core/time/times';
import type { CallAppointment } from '../params';

export const TICK_MS = 1000;

type Text = string | null | undefined;

export const utcMs = (text: Text): number => readServerDateTime(text ?? '').getTime();

/** India time, whatever offset follows it. */
export const indiaMs = (text: Text): number => toMoment((text ?? '').split('+')[0]).getTime();

/** A consultation lasts its booked time from its real start. */
export function getUpdatedEndTime(start: string, end: string, actualStart: string): string {
  const moment = indiaMs(actualStart) + utcMs(end) - utcMs(start);
  if (Number.isNaN(moment)) return end;
  return `${new Date(moment).toISOString().slice(0, 19).replace('T', ' ')}+00:00`;
}

export const isBeforeTime = (booked: CallAppointment, actualStart: Text): boolean =>
  indiaMs(actualStart) < utcMs(booked.appointment_start_date_time);

/** The booked appointment, once the meeting has been started. Who comes early loses none of its time. */
export function started(booked: CallAppointment, actualStart: string): CallAppointment {
  const { appointment_start_date_time: start = '', appointment_end_date_time: end = '' } = booked;
  return {
    ...booked,
    isHavingEndTime: true,
    actual_start_time: actualStart,
    appointment_end_date_time: isBeforeTime(booked, actualStart)
      ? end
      : getUpdatedEndTime(start, end, actualStart),
  };
}

export const hasStarted = ({ isHavingEndTime, actual_start_time }: CallAppointment): boolean =>
  Boolean(isHavingEndTime && actual_start_time?.trim());

/** Such a consultation is reminded three minutes before its end. */
export function isShortConsultation(booked: CallAppointment): boolean {
  const length =
    utcMs(booked.appointment_end_date_time) - utcMs(booked.appointment_start_date_time);
  return length === 5 * MINUTE || Number(booked.cal_appointment_duration_ms) === 55 * MINUTE;
}

/**
 * The reminders that fall due at a tick. A busy phone's ticks are more than a second apart, so one
 * counts too whose moment has passed since the tick before.
 */
export function dueReminders(end: number, isShort: boolean, now: number, lastTick = now) {
  const isDue = (moment: number) => moment <= now && (now <= moment + TICK_MS || lastTick < moment);
  const first = end - (isShort ? 3 : 5) * MINUTE;
  const last = end - MINUTE;
  return { first: isDue(first) && now < last, last: isDue(last) && now < end };
}

/** The new end that an answer about an extension names. */
export function extensionEnd({ date, extend_time }: { date?: unknown; extend_time?: unknown }) {
  const moment = date && extend_time ? indiaMs(`${date}T${extend_time}`) : Number.NaN;
  return Number.isNaN(moment) ? undefined : new Date(moment);
}

type Kind = { consultation_type?: unknown };

/** The first of the coming appointments that has a slot of its own. */
export const nextBooked = <Row extends Kind>(rows: Row[] | null | undefined): Row | undefined =>
  rows?.find((row) => !isInstant(row));

export const runsInto = (running: CallAppointment, next: CallAppointment): boolean =>
  utcMs(running.appointment_end_date_time) > utcMs(next.appointment_start_date_time);
