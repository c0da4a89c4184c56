import type { LoginSide } from './findRole';
import type { LoginParams } from './params';

/** Whose login a route serves. */
export function sideOf({ isPatient, isPharmacist }: LoginParams = {}): LoginSide {
  if (isPharmacist) return 'pharmacist';
  return isPatient ? 'patient' : 'doctor';
}
