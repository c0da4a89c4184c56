import type { CaregiverDetails, PatientAccount, SelectedPatientParam } from '../records';

/** What a booking takes from a patient's account. */

/** Whose accounts are asked for: those of a clinic, of a doctor's own practice, or all. */
export function placeFilter(clinic_id: string | undefined, doctor_id: string) {
  if (clinic_id === '') return { doctor_id };
  return clinic_id === ' ' ? { clinic_id, doctor_id } : { clinic_id };
}

/** Nothing where the patient registered by themself. */
export function caregiverOf(account: PatientAccount): CaregiverDetails | undefined {
  const { caregiver_email, caregiver_govt_id, caregiver_name, patient_phone } = account;
  const codes = [account.registration_type, account.is_caregiver].map(Number);
  if (!codes.includes(1) && !codes.includes(2)) return undefined;
  return { caregiver_email, caregiver_govt_id, caregiver_name, patient_phone };
}

export function patientParamOf(account: PatientAccount): SelectedPatientParam {
  return {
    patient_id: account.patient_id,
    patient_account_id: account.patient_account_id,
    name: account.patient_name,
    dob: account.patient_dob,
    gender: account.patient_gender,
    email: account.email,
    state_code: account.state_code,
    formatted_uhid: account.formatted_uhid ?? '',
    uhid_number: account.uhid_number ?? '',
    registrationType: account.registration_type ?? account.is_caregiver,
    caregiverName: account.caregiver_name,
    caregiverEmail: account.caregiver_email,
    caregiverGovtID: account.caregiver_govt_id,
    patientPhone: account.patient_phone,
    whatsapp_consent: account.whatsapp_consent ?? 'True',
    whatsapp_number: account.whatsapp_number ?? account.patient_phone ?? '',
  };
}
