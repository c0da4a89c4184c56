/** A clinic as the clinic list gives it. The `clinic_id` "" stands for the doctor's own practice. */
export interface ClinicRecord {
  clinic_id: string;
  clinic_name: string;
  clinic_address: string;
  clinic_city: string;
  clinic_state: string;
  /** The user's role in this clinic: "Administrator", "consultant" or anything else. */
  doctor_role_name: string;
  clinic_locality?: string;
  /** "True" when the clinic also runs a laboratory. */
  is_clinic_and_lab?: string;
}

/**
 * A doctor or resource account of a clinic, or one of a staff member's related doctors. The lists
 * of the backend name the same facts with `dr_` or `doctor_`; `doctorFacts.ts` reads both.
 */
export interface ClinicDoctor {
  doctor_id: string;
  dr_name?: string;
  doctor_name?: string;
  dr_first_name?: string;
  doctor_first_name?: string;
  dr_phone_no?: string;
  doctor_phone_no?: string;
  doctor_profile_picture_url?: string[];
  profile_picture_url?: string;
  specialization?: string;
  doctor_specialization?: string;
  specialization_id?: string;
  /** 0 a doctor, above 0 a resource such as a treatment room. */
  account_type?: number | string;
  is_resource?: boolean | string;
  clinic_id?: string | number;
  isSelected?: boolean;
}

export interface PersonalClinicDetails {
  doctor_clinic_name: string;
  doctor_clinic_address: string;
}

export const ownPractice: ClinicRecord = {
  clinic_id: '',
  clinic_name: 'My Clinic',
  clinic_address: '',
  clinic_city: '',
  clinic_state: '',
  doctor_role_name: '',
};

export const ownPracticeDetails: PersonalClinicDetails = {
  doctor_clinic_name: 'My Clinic',
  doctor_clinic_address: '',
};

export const ADMINISTRATOR = 'Administrator';
export const CONSULTANT = 'consultant';
