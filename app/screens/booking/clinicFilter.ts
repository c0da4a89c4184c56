import type { PatientClinicEntry } from './records';

export const ALL_CLINICS: PatientClinicEntry = {
  name: 'All',
  clinic_id: '',
  doctor_id: '',
  clinic_address: '',
  clinic_city: '',
  clinic_locality: '',
};

/** What narrows the request for a login's accounts to those whom this place knows. */
export function accountFilter({ clinic_id, doctor_id }: PatientClinicEntry) {
  if (clinic_id) return { clinic_id };
  return doctor_id ? { doctor_id } : {};
}
