import type { NamedPerson } from '@/core/text';
import type { bookAppointmentVerify } from '@/services/booking';
import type { ReplyOf } from '@/services/request';

/** A number, or its digits: the backend sends both. */
export type Code = number | string;

export interface BookingDoctor extends NamedPerson {
  doctor_id: string;
  /** The specialization, as the line under the name. */
  display_name?: string;
  degree?: string;
  /** The hospital. */
  about?: string;
  description?: string;
  medical_reg_no?: string;
  approval_status?: string;
  /** A path under the picture host. */
  profile_picture_url?: string;
  short_url_slug: string;
  phone_no?: string;
}

/** A consultation type or a procedure, with its price. */
export interface ConsultationTypeEntry {
  consultation_type?: Code;
  /** Of a procedure. */
  id?: Code;
  procedure_name?: string;
  /** What the doctor gets. */
  fees?: Code;
  fees_visible_to_patient?: Code;
  discount_percentage?: Code;
  discounted_amount?: Code;
  instruction?: string;
  online_payment_enabled?: boolean | string;
  is_active?: boolean | string;
}

/** The doctor's public profile. It travels through a whole booking. */
export interface DoctorBookingProfile {
  doctor: BookingDoctor;
  procedure_list?: ConsultationTypeEntry[];
  regular_followup_list?: ConsultationTypeEntry[];
  alternate_numbers?: { phone_no?: string }[];
  enable_whatsapp_notifications?: boolean | string;
  /** The chosen clinic, while a booking waits for the login. */
  clinic_id?: string;
}

/** The whole reply of the lookup by a doctor's slug is the profile. */
export const profileOf = (reply: ReplyOf<typeof bookAppointmentVerify>): DoctorBookingProfile => ({
  ...reply,
  doctor: reply.doctor,
});

export interface BookingClinicEntry {
  /** Empty for the doctor's own practice. */
  clinic_id: string;
  clinic_name: string;
  clinic_address?: string;
  clinic_city?: string;
  clinic_locality?: string;
  clinic_state?: string;
  doctor_role_name?: string;
}

/** Who books for the patient: a relative, a friend or a healthcare professional. */
export interface CaregiverDetails {
  caregiver_name?: string;
  caregiver_email?: string;
  caregiver_govt_id?: string;
  /** May begin with "+91". */
  patient_phone?: string;
}

/** One person under a patient's login: its owner, or somebody the owner books for. */
export interface PatientAccount extends CaregiverDetails {
  /** The login. */
  patient_id?: string;
  patient_account_id?: string;
  patient_name?: string;
  /** YYYY-MM-DD */
  patient_dob?: string;
  patient_gender?: string;
  email?: string;
  patient_address?: string;
  patient_pincode?: string;
  state_code?: Code;
  formatted_uhid?: string;
  uhid_number?: string;
  /** Registered by: 0 the patient, 1 a caregiver, 2 a healthcare professional. */
  registration_type?: Code;
  /** The same codes, where `registration_type` is absent. */
  is_caregiver?: Code;
  age_proof?: string;
  /** "True" or "False" */
  whatsapp_consent?: string;
  /** May begin with "+91". */
  whatsapp_number?: string;
}

/** A past appointment for which a follow-up is booked. */
export interface PastCheckupAppointment extends PatientAccount {
  /** "in-clinic", or a kind of tele-consultation. */
  appointment_type?: string;
  appointment_date?: string;
  appointment_start_date_time?: string;
  appointment_start_time?: string;
  clinic_id?: string;
  clinic_name?: string;
  clinic_address?: string;
  clinic_city?: string;
  clinic_locality?: string;
}

/** A clinic that a patient has visited, or a doctor's own practice. */
export interface PatientClinicEntry {
  /** The clinic's, or the doctor's. */
  name: string;
  /** Empty for a doctor's own practice. */
  clinic_id: string;
  doctor_id: string;
  clinic_locality?: string;
  clinic_address?: string;
  clinic_city?: string;
}

/** The slot of a booking; one of an instant consultation has no id. */
export interface ChosenSlot {
  id: Code | null;
  /** hh:mm AM or PM */
  start_time: string;
  end_time: string;
  clinic_id?: Code;
}

/** The patient with whom the first step is filled in. */
export interface SelectedPatientParam {
  patient_id?: string;
  patient_account_id?: string;
  formatted_uhid?: string;
  uhid_number?: string;
  name?: string;
  /** YYYY-MM-DD or DD/MM/YYYY */
  dob?: string;
  gender?: string;
  email?: string;
  state_code?: Code;
  patient_address?: string;
  patient_pincode?: string;
  whatsapp_consent?: string;
  whatsapp_number?: string;
  /** The clinic has asked about WhatsApp already. */
  isWhatsAppFromLink?: boolean;
  isFollowUp?: boolean;
  purpose_of_consult?: string;
  agrPrrof?: string;
  caregiverEmail?: string;
  caregiverGovtID?: string;
  caregiverName?: string;
  patientPhone?: string;
  registrationType?: Code;
}

/** An age proof, as it travels inside the booking. */
export interface AgeProofFile {
  fileDate: Record<string, never>;
  /** Up to the first dot. */
  fileName: string;
  /** The MIME type. */
  fileType: string;
  id: '';
  name: string;
  size: number;
  /** The extension. */
  type: string;
  /** The whole file as a data URL. */
  value: string;
}
