import type { RouteParams } from '@/core/navigation/navigate';
import type { LoginSide } from './findRole';

/** Whose login a route serves. */
export function sideOf({ isPatient, isPharmacist }: RouteParams = {}): LoginSide {
  if (isPharmacist) return 'pharmacist';
  return isPatient ? 'patient' : 'doctor';
}
