import type { LoginRole } from './findRole';

/** What the answer to a login means. */
export type Meaning =
  | 'accepted'
  /** The password or the code is wrong. */
  | 'wrong'
  | 'unregistered'
  /** The backend's own message says why. */
  | 'refused'
  | 'nothing';

/** By password, by code, or by a code that brings a new password. */
export type Way = 'password' | 'otp' | 'reset';

type Meanings = { otherwise: Meaning; [statusCode: number]: Meaning };

const practitioner: Record<'password' | 'otp', Meanings> = {
  password: { 510: 'wrong', 513: 'nothing', otherwise: 'refused' },
  otp: { 513: 'wrong', 510: 'nothing', otherwise: 'refused' },
};
const onboarding: Meanings = { 510: 'wrong', otherwise: 'refused' };
const patient: Meanings = { 510: 'wrong', 513: 'wrong', otherwise: 'refused' };
const pharmacist: Meanings = { 513: 'wrong', 400: 'unregistered', otherwise: 'refused' };

const table: Record<LoginRole, Record<Way, Meanings>> = {
  doctor: { ...practitioner, reset: { 513: 'wrong', otherwise: 'refused' } },
  staff: { ...practitioner, reset: { otherwise: 'refused' } },
  partial: { password: onboarding, otp: onboarding, reset: onboarding },
  patient: { password: patient, otp: patient, reset: { 513: 'wrong', otherwise: 'refused' } },
  pharmacist: { password: pharmacist, otp: pharmacist, reset: pharmacist },
};

export function readAnswer(role: LoginRole, way: Way, statusCode: number): Meaning {
  if (statusCode === 200) return 'accepted';
  const meanings = table[role][way];
  return meanings[statusCode] ?? meanings.otherwise;
}
