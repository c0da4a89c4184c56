import { isWholeNumber, nationalNumber } from '@/core/text';
import { MINUTE } from '@/core/time/india';
import { indiaMs, nextBooked, utcMs } from '../call/timing';
import type { CallAppointment } from '../params';

/** How long an instant consultation lasts, and how long its link waits for the payment. */
const INSTANT_MS = 15 * MINUTE;
/** What the payment page promises the patient, and the longest checkout that begins in that time. */
const PAYING_MS = 27 * MINUTE;

export const PHONE_PREFIX = '+91 ';

/** The booked appointment that would begin before an instant consultation is over. */
export function appointmentInTheWay(rows: CallAppointment[] | null | undefined, now: number) {
  const next = nextBooked(rows);
  return next && utcMs(next.appointment_start_date_time) - now <= INSTANT_MS ? next : undefined;
}

export const canShareLink = (fee: string, isViaSms: boolean, phone: string): boolean =>
  fee !== '' && (!isViaSms || isWholeNumber(nationalNumber(phone)));

export interface InstantConsultTracking {
  /** India time. */
  created_at?: string | null;
  login_done?: number;
  enter_details_done?: number;
  payment_initiation_done?: number;
  payment_complete?: number;
  patient_id?: string | number;
  appointment_data?: CallAppointment;
}

export type StepStatus = 'pending' | 'current' | 'done';

export const stepTexts = ['Login', 'Enter Details', 'Initiate Payment', 'Completed Payment'];

export interface Progress {
  steps: StepStatus[];
  patientId: string | number;
  /** There once it is paid for. */
  appointment?: CallAppointment;
}

export const noProgress: Progress = {
  steps: ['current', 'pending', 'pending', 'pending'],
  patientId: '',
};

const isSet = (flag: unknown) => Number(flag) === 1;

export function progressAfter(before: Progress, tracking: InstantConsultTracking): Progress {
  if (before.appointment) return before;
  const { login_done, enter_details_done, payment_initiation_done, payment_complete } = tracking;
  const steps = [...before.steps];
  for (const [index, flag] of [login_done, enter_details_done, payment_initiation_done].entries()) {
    if (isSet(flag)) steps.splice(index, 2, 'done', 'current');
  }
  const isPaid = isSet(payment_complete);
  if (isPaid) steps.splice(2, 2, 'done', 'done');
  return {
    steps,
    patientId: isPaid || isSet(login_done) ? (tracking.patient_id ?? '') : before.patientId,
    appointment: isPaid ? (tracking.appointment_data ?? {}) : undefined,
  };
}

export const isPaying = (tracking: InstantConsultTracking): boolean =>
  isSet(tracking.payment_initiation_done) && !isSet(tracking.payment_complete);

/** Whether a link has waited too long. Nobody is cut off while paying. */
export const hasExpired = (
  { created_at, payment_complete }: InstantConsultTracking,
  now: number,
  payingSince = 0,
): boolean =>
  !isSet(payment_complete) &&
  now - indiaMs(created_at) > INSTANT_MS &&
  now - payingSince > PAYING_MS;

/** Which halves of the lines on the two sides of a step are solid. */
export function connectors(steps: StepStatus[], index: number) {
  const isReached = (at: number) => steps[at] !== 'pending';
  return {
    before: isReached(index),
    after: steps[index] === 'done' && (index === 0 || isReached(index + 1)),
  };
}
