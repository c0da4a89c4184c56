export interface PersonName {
  prefix_name: string;
  first_name: string;
  middle_name: string;
  last_name: string;
}

/** A doctor, or a resource of a clinic (a laboratory, a scanner) that is booked like one. */
export interface Doctor extends PersonName {
  id: string;
  /** 0 a doctor, above 0 a resource. */
  account_type: number;
  phone_no: string;
  alternate_phone_no: string;
  email: string;
  degree: string;
  specialization: string;
  specialization_id: string;
  medical_reg_no: string;
  about: string;
  description: string;
  joining_date: string;
  /** Path on the picture host; empty without a picture. */
  profile_picture_url: string;
  short_url_slug: string;
  bank: { account_name: string; account_number: string; ifsc_code: string };
  /** The practice of one's own, which has no clinic id. */
  practice: { clinic_name: string; clinic_address: string };
  /** Onboarding is unfinished. */
  is_partial: boolean;
  onboard_application_id: string;
  /** By clinic id, "" for the own practice. */
  rooms: Record<string, Room>;
}

export interface Room {
  room_name: string;
  room_status: 'in' | 'out';
}

export interface Clinic {
  id: string;
  clinic_name: string;
  clinic_address: string;
  clinic_locality: string;
  clinic_city: string;
  clinic_state: string;
  clinic_pincode: string;
  phone_no: string;
  is_clinic_and_lab: boolean;
  patient_uhid_enabled: boolean;
  uhid_prefix: string;
  members: ClinicMember[];
}

export interface ClinicMember {
  doctor_id: string;
  role: 'Administrator' | 'consultant' | '';
}

export interface Employers {
  /** Doctors whose own practice a person serves. */
  doctor_ids: string[];
  clinic_ids: string[];
}

export interface Staff extends PersonName, Employers {
  id: string;
  phone_no: string;
  created_at: string;
  /** Further employers, who have switched their staff's logins off: nothing of theirs is reached. */
  stopped_by?: string[];
  /** Empty: the application's own default for staff. */
  permission: Record<string, boolean>;
}

/** The holder of a patient login. The persons treated are `PatientAccount`s. */
export interface Patient {
  id: string;
  phone_no: string;
  login_email: string;
}

export interface PatientAccount {
  id: string;
  patient_id: string;
  patient_name: string;
  patient_gender: string;
  /** Empty when only the age is known. */
  patient_dob: string;
  /** "34 years 2 months 5 days", as told at the front desk. */
  patient_age: string;
  /** The day on which that was so; absent where nobody knows it, and the age stays as it was told. */
  age_told_on?: string;
  email: string;
  patient_address: string;
  patient_city: string;
  patient_state_name: string;
  patient_state_code: string;
  patient_pincode: string;
  preferred_abha_address: string;
  patient_drug_allergy: string;
  patient_habits: string;
  /** As in "Son of Prakash Kulkarni". */
  guardian?: { relation_id: string; name: string };
  /** By clinic id. */
  uhids: Record<string, Uhid>;
}

export interface Uhid {
  formatted_uhid: string;
  /** Typed by the practice, not given by the system. */
  manual_uhid: boolean;
}

export interface Pharmacist extends PersonName {
  id: string;
  phone_no: string;
  pharmacy_name: string;
}

export type LoginRole = 'doctor' | 'staff' | 'patient' | 'pharmacist' | 'receiver';

export interface Login {
  /** Role and number, see `loginId`. */
  id: string;
  user_id: string;
  /** Salt and hash; null while none was chosen. */
  password: { salt: string; hash: string } | null;
}

export const loginId = (role: LoginRole, phone: string) => `${role} ${phone}`;

/** What a user chose to keep, such as list filters. */
export interface UserSetting {
  id: string;
  user_id: string;
  clinic_id: string;
  section_type: string;
  values: {
    filter_options?: object;
    sort_options?: unknown;
    default_erx_template_id?: string;
    redirected_for_feedback?: string;
  };
}

/** A phone that push notices go to. */
export interface Device {
  id: string;
  user_id: string;
  user_type: string;
}
