import type { LoginRole } from './findRole';

/** What the answer to a login means. */
export type Meaning =
  | 'accepted'
  /** The password or the code is wrong. */
  | 'wrong'
  | 'unregistered'
  /** The backend's own message says why. */
  | 'refused';

/** By password, by code, or by a code that brings a new password. */
export type Way = 'password' | 'otp' | 'reset';

type Meanings = { otherwise: Meaning; [statusCode: number]: Meaning };

/** Not every way in has a number of its own for a wrong code. */
const usual: Meanings = { 510: 'wrong', 513: 'wrong', otherwise: 'refused' };
const onboarding: Meanings = { 510: 'wrong', otherwise: 'refused' };
const pharmacist: Meanings = { 513: 'wrong', 400: 'unregistered', otherwise: 'refused' };

const table: Record<LoginRole, Record<Way, Meanings>> = {
  doctor: { password: usual, otp: usual, reset: { 513: 'wrong', otherwise: 'refused' } },
  staff: { password: usual, otp: usual, reset: { otherwise: 'refused' } },
  partial: { password: onboarding, otp: onboarding, reset: onboarding },
  patient: { password: usual, otp: usual, reset: { 513: 'wrong', otherwise: 'refused' } },
  pharmacist: { password: pharmacist, otp: pharmacist, reset: pharmacist },
};

export function readAnswer(role: LoginRole, way: Way, statusCode: number): Meaning {
  if (statusCode === 200) return 'accepted';
  const meanings = table[role][way];
  return meanings[statusCode] ?? meanings.otherwise;
}
