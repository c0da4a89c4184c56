import type { KnownAppointment } from '../knownAppointment';
import type { PatientForm } from './patientForm';

/** Who sent the patient. */

/** Somebody who isn't a doctor of the clinic, and is named apart. */
export const openReferrals = ['Other', 'Organization'];

export const referralChoices = (doctors: readonly { doctor_name?: string }[]): string[] => [
  ...openReferrals,
  ...doctors.map(({ doctor_name }) => doctor_name ?? ''),
];

export const hasReferralName = (referredBy: string): boolean =>
  openReferrals.some((choice) => choice.toLowerCase() === referredBy.toLowerCase());

export function chooseReferral(form: PatientForm, choice: string): Partial<PatientForm> {
  const isSameDoctor = choice === form.referred_by && !openReferrals.includes(choice);
  return isSameDoctor ? {} : { referred_by: choice, referred_name: '' };
}

/** Once the appointment is over, its referral stands. */
export const isReferralLocked = (appointment: KnownAppointment, today: string): boolean =>
  String(appointment.appointment_status ?? '').toLowerCase() === 'completed' ||
  String(appointment.appointment_date || today).slice(0, 10) < today;
