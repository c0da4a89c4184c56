import { ALLOWED_SPECIALIZATIONS_FOR_OBSTETRIC_DETAILS } from '@/core/constants';
import { UserData } from '@/core/session/userData';
import type { PrescriptionState } from '../state';

/** How the requests about a prescription's patient name their sender. */
export function practicePrincipal(user = UserData) {
  const isDoctor = user.user_type?.toLowerCase() === 'doctor';
  return { 'authorizer-principal-id': { user_type: isDoctor ? 1 : 4 } };
}

/** The one that the prescription names, else the signed-in doctor's. */
export const specializationOr = (named?: string | null, user = UserData): string =>
  named || user.profile?.specialization || '';

/** The obstetric calculator is for women, and for the doctors who see pregnancies. */
export function offersObstetrics(
  { isLMPVisible, appointment }: Pick<PrescriptionState, 'isLMPVisible' | 'appointment'>,
  user = UserData,
): boolean {
  const specialization = specializationOr(appointment.doctor_specialization, user).toLowerCase();
  return isLMPVisible && ALLOWED_SPECIALIZATIONS_FOR_OBSTETRIC_DETAILS.includes(specialization);
}
