import { getTimeDifferenceInMinutes } from '@/core/time/times';
import type { CallKind } from '@/screens/appointments/activeCardRules';
import type { AppointmentRecord } from '@/services/parsers';

const NEAR_MINUTES = 5;

/** Whether an action of the active card needs a word first: ending a call, or joining at an odd time. */
export function needsQuestion(
  kind: CallKind,
  { appointment_start_date_time = '', start_time = '' }: Partial<AppointmentRecord>,
  now: Date,
): boolean {
  if (kind === 'endcall') return true;
  if (kind === 'rejoin') return false;
  const minutes = getTimeDifferenceInMinutes(appointment_start_date_time, now, start_time);
  return Math.abs(Math.round(minutes)) > NEAR_MINUTES;
}
