import { hasId } from '@/core/records/ids';
import { addDays } from '@/core/time/india';
import type { DayAppointment } from './cardModel/types';

/** One fetched day of a clinic. */
export interface DayBucket {
  /** By `appointment_id`, as the backend sent them. */
  data: Record<string, DayAppointment>;
  /** Local time at which the last fetch was sent; empty when the day has to be fetched in full. */
  timestamp: string;
  /** The doctors whose day is known up to that time. */
  doctor_ids?: string[];
}

/** What the fast store keeps for a clinic: clinic key, then day, then the day's appointments. */
export type AppointmentDayCache = Record<string, Record<string, DayBucket> | undefined>;

/** A clinic's key; the own practice has no id. */
export const clinicKey = (clinicId: string | null | undefined) => clinicId || 'default';

export interface DayFetch {
  clinic: string;
  day: string;
  doctorIds: string[];
  /** Local time at which the request is sent. */
  sentAt: string;
  /** The cache knew the day; unless the fetch is forced, only its changes are asked for. */
  wasFresh: boolean;
  isForced: boolean;
  /** The day to which an appointment was last moved. */
  rescheduleDay: string;
}

export const isFullFetch = ({ wasFresh, isForced }: DayFetch) => isForced || !wasFresh;

/**
 * Only the changes have to be asked for when the day was fetched today, in full, for each of the
 * wanted doctors.
 */
export function isFresh(bucket: DayBucket | undefined, doctorIds: string[], today: string) {
  return (
    bucket?.timestamp.startsWith(today) === true &&
    Object.keys(bucket.data).length > 0 &&
    doctorIds.every((id) => hasId(bucket.doctor_ids ?? [], id))
  );
}

const emptyDay = (): DayBucket => ({ data: {}, timestamp: '' });

/** Files an appointment under its day; one that was moved leaves its old day. */
function file(cache: AppointmentDayCache, record: DayAppointment): void {
  const key = clinicKey(record.clinic_id);
  const id = String(record.appointment_id ?? '');
  const days = cache[key] ?? {};
  cache[key] = days;
  for (const bucket of Object.values(days)) delete bucket.data[id];
  days[record.appointment_date] ??= emptyDay();
  days[record.appointment_date].data[id] = record;
}

/**
 * Each change reads and writes the whole cache, so it mustn't grow with every day of use. What was fetched
 * yesterday stays for days that are still to come; a day that is over stays while it is being looked at.
 */
function dropOldDays(cache: AppointmentDayCache, today: string): void {
  const yesterday = addDays(today, -1);
  for (const days of Object.values(cache)) {
    for (const [day, { timestamp }] of Object.entries(days ?? {})) {
      if ((timestamp || day) < (day < today ? today : yesterday)) delete days?.[day];
    }
  }
}

/**
 * The cache with an answer of the backend taken into it. A full answer replaces the day's appointments, a
 * refresh adds to them. Only the fetched day is stamped: what else an answer touches was not
 * fetched in full.
 */
export function mergeAnswer(
  cache: AppointmentDayCache,
  fetch: DayFetch,
  appointments: DayAppointment[],
): AppointmentDayCache {
  // A day that held appointments a moment ago has none left: the other days may be as outdated.
  if (fetch.isForced && fetch.wasFresh && appointments.length === 0) return {};
  const days = cache[fetch.clinic] ?? {};
  cache[fetch.clinic] = days;
  if (fetch.isForced && days[fetch.rescheduleDay]) days[fetch.rescheduleDay] = emptyDay();
  const known = isFullFetch(fetch) ? undefined : days[fetch.day]?.data;
  // What changes for doctors who were not asked for is missed: next time they are fetched in full.
  days[fetch.day] = { data: known ?? {}, timestamp: fetch.sentAt, doctor_ids: fetch.doctorIds };
  for (const record of appointments) file(cache, record);
  dropOldDays(cache, fetch.sentAt.slice(0, 10));
  return cache;
}

/** The day's appointments of the wanted doctors, and those that name no doctor. */
export function dayAppointments(
  cache: AppointmentDayCache,
  { clinic, day, doctorIds }: Pick<DayFetch, 'clinic' | 'day' | 'doctorIds'>,
): DayAppointment[] {
  return Object.values(cache[clinic]?.[day]?.data ?? {}).filter(
    ({ doctor_id }) => !doctor_id || hasId(doctorIds, doctor_id),
  );
}
