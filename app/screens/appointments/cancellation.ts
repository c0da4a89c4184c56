import type { Failure } from '@/core/requests/load';
import type { UserRecord } from '@/core/session/userData';

export const cancellationReasons = [
  'Patient asked to Cancel',
  'Patient requested to Reschedule',
  'Doctor in OT',
  'Doctor on Leave',
  'Doctor Delayed',
  'Duplicate appointment',
  'Public Holiday',
  'Other',
];

export const OTHER_REASON_LIMIT = 300;

export const isOther = (reason: number) => cancellationReasons[reason] === 'Other';

/** The reason as it is sent and shown; -1 is none. */
export function actionReason(reason: number, otherReason: string): string {
  return (isOther(reason) && otherReason) || (cancellationReasons[reason] ?? '');
}

/** What both steps of a cancellation say. */
export const cancellationBody = (
  appointment: { appointment_id?: string | number; doctor_id?: string },
  user: UserRecord,
) => ({
  appointment_id: appointment.appointment_id,
  doctor_id: appointment.doctor_id || user.user_id,
  ...(user.staff_id && { staff_id: user.staff_id }),
});

/** These two operations may say under another name why they refuse. */
export const refusal = ({ reply, message }: Failure): string =>
  reply?.message || reply?.errorMessage || message;
