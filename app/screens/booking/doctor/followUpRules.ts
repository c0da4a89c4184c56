import { isOk } from '@/core/requests/ask';
import type { followUpValidityChecking } from '@/services/booking';
import type { ReplyOf } from '@/services/request';
import { isWithin } from '../daySlots';
import { patientParamOf } from '../patient/accounts';
import type { PatientAccount, SelectedPatientParam } from '../records';

/** The backend allows it, and the doctor's next day lies within its time. */
export function isEligible(
  validity: ReplyOf<typeof followUpValidityChecking>,
  nextDate: string | undefined,
): boolean {
  const { follow_up_possible, follow_up_end_date } = validity;
  return isOk(validity) && Boolean(follow_up_possible) && isWithin(nextDate, follow_up_end_date);
}

/** How requests about a follow-up name its patient. */
export const patientFields = ({ patient_dob, patient_id, patient_account_id }: PatientAccount) => ({
  patient_dob,
  patient_id,
  patient_account_id,
});

/** The patient of a follow-up, as the first step takes them. */
export function followUpPatient(
  record: PatientAccount,
  whatsApp: Pick<PatientAccount, 'whatsapp_consent' | 'whatsapp_number'>,
  isFollowUp: boolean,
): SelectedPatientParam {
  return {
    ...patientParamOf(record),
    isFollowUp,
    agrPrrof: record.age_proof,
    patient_address: record.patient_address,
    patient_pincode: record.patient_pincode,
    whatsapp_consent: whatsApp.whatsapp_consent || record.whatsapp_consent,
    whatsapp_number: whatsApp.whatsapp_number || record.whatsapp_number,
  };
}
