import type { PastCheckupAppointment } from '@/screens/booking/records';

/** A consultation that has taken place. It is handed on whole, to the drawer and to the booking. */
export interface PastAppointment extends PastCheckupAppointment {
  appointment_id: string;
  /** YYYY-MM-DD */
  appointment_date: string;
  /** India's wall clock, whatever offset follows it. */
  appointment_end_date_time?: string;
  doctor_id?: string;
  doctor_prefix_name?: string;
  doctor_first_name?: string;
  doctor_middle_name?: string;
  doctor_last_name?: string;
  short_url_slug?: string;
  all_consultation_procedure_names?: string[] | null;
  /** "False" for an initial visit; anything else is a follow-up. */
  is_follow_up?: string;
  rebooking_available?: string;
  patient_phone_no?: string;
}

/** One appointment as its patient reads it. */
export interface AppointmentDetails {
  /** "05 March 2024" */
  appointment_date?: string;
  start_time?: string;
  des_start_time?: string;
  consultation_type?: string;
  status?: string;
  purpose_of_appointment?: string;
  instruction?: string;
  patient_name?: string;
  patient_gender?: string;
  patient_dob?: string;
  patient_age?: string;
  patient_address?: string;
  patient_phone?: string;
  payment_method?: string;
  payment_status?: string;
  amount?: number | string;
  doctor_full_name: string;
  specialization_name?: string;
  profile_picture_url?: string[];
  address?: string;
  alternate_number: string;
}

/** The answer to the code that was sent to an Aadhaar's mobile number. */
export interface AbhaData {
  txnId?: string;
  /** The health ID was made just now, and lacks its mobile number and address. */
  isNew?: boolean;
  patient_master_id?: string;
}

/** The answer to the code that was sent to the number to be linked. */
export interface AbhaMobileVerifyReply {
  patient_id?: string;
  accounts?: { ABHANumber?: string }[];
}
