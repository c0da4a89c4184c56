import type { Amount } from '@/core/money';
import type { AgeRecord } from '@/core/time/ages';
import type { BookingTimeSlot } from '@/core/time/slots';

/** The records of a booking at the front desk. */

type Id = string | number;
type Text = string | null;

/** What step 1 offers. Only a procedure has an `id`. */
export interface ConsultationEntry {
  label: string;
  consultation_type: number;
  id?: string;
}

/** A time that the backend has made outside the schedule. Its times have 24 hours. */
export interface CustomisedSlot {
  slot_id: Id;
  date: string;
  start_time: string;
  end_time: string;
}

export interface ChosenSlot extends BookingTimeSlot {
  /** Its own day, YYYY-MM-DD. */
  selectedDate: string;
  isPremiumSlot?: boolean;
  /** Of a customised slot, as the backend wrote them. */
  premiumTimes?: Pick<CustomisedSlot, 'start_time' | 'end_time'>;
  /** The backend refused to hold it. */
  notValidSlot?: boolean;
}

export interface SelectedProcedure {
  /** The numbers 5 and 6 are the two consultations of a same-day booking. */
  id: Id;
  procedure_name: string;
  consultation_type?: number;
  doctor_id?: string;
  /** A text flag: read it with `isCommon`. */
  common_procedure?: string | boolean;
  is_resource?: string;
  is_active?: string;
  slot?: ChosenSlot;
}

/** A doctor or a resource with whom a booking is made. */
export interface BookedAccount {
  doctor_id: string;
  doctor_name: string;
  common_procedure: boolean;
}

export interface BookingOption {
  name: 'Clinic' | 'Laboratory';
  value: 0 | 1;
  booking: 'Account' | 'Resource';
}

/** One slot of a resource booking, with all that is done in it. */
export interface ResourceAppointmentDetail {
  appointment_slot_id: Id;
  appointment_date: string;
  doctor_id: string | undefined;
  is_walkin: boolean;
  common_procedure: boolean;
  procedure_ids: Id[];
  start_time: Text;
  end_time: Text;
  is_premium_slot: boolean;
}

export interface Principal {
  user_type: '1' | '4';
  user_id: string | undefined;
  agent: 'app';
}

export interface AddBookingPayload {
  add_booking: true;
  doctor_id: string | undefined;
  order_id: string | undefined;
  appointment_date: string;
  appointment_slot_id: Id | undefined;
  clinic_id: string | undefined;
  consultation_book_method: 'in-clinic';
  is_accept_terms: true;
  is_follow_up: false;
  is_walkin: boolean;
  patient_account_id: string | undefined;
  patient_id: string | undefined;
  registration_type: 0;
  is_premium_slot: boolean;
  start_time?: string;
  end_time?: string;
  procedure_settings_id?: Id | null;
  consultation_settings_id?: Id | null;
  'authorizer-principal-id'?: Principal;
  appointment_details?: ResourceAppointmentDetail[];
}

/** A hit of the search among the practice's patients. */
export interface OwnPatientRecord {
  patient_id: string;
  patient_account_id?: Text;
  patient_name?: Text;
  patient_no?: Text;
  patient_email?: Text;
  patient_dob?: Text;
  patient_gender?: Text;
  patient_address?: Text;
  patient_pincode?: Id | null;
  patient_state_name?: Text;
  patient_state_code?: Id | null;
  relation?: Text;
  patient_relation_id?: Id | null;
  parent_guardian_name?: Text;
  formatted_uhid?: Text;
  whatsapp_consent?: Text;
  whatsapp_number?: Text;
}

export interface PhysicalConsultPatientDetails {
  /** Without "+91", like the two WhatsApp numbers. */
  phone_number?: string;
  name?: string;
  formatted_uhid?: string;
  relation?: string;
  patient_relation_id?: Id;
  parent_guardian_name?: string;
  email?: string;
  /** DD/MM/YYYY */
  dob?: string;
  /** Without the days from two years on, and the months from ten. */
  patientAge?: AgeRecord;
  patientFullAge?: AgeRecord;
  patient_gender?: string;
  patient_pincode?: string;
  city?: string;
  state?: string;
  state_code?: Id;
  patient_address?: string;
  referred_by?: string;
  referred_name?: string;
  purpose_of_appointment?: string;
  /** Of a patient who was picked from the search. */
  patient_id?: string;
  patient_account_id?: string;
  /** Also of a picked patient whose date of birth was entered here. */
  isAddedByUser?: boolean;
  whatsapp_consent?: string;
  /** The number on record. */
  whatsapp_number?: string;
  /** The number in effect. */
  whatsTextInputfield?: string;
}

export interface FutureAppointment {
  consultation_type: string;
  date: string;
  month: string;
  time: string;
}

export interface BookingDocument {
  document_title: string;
  document_path: string;
  /** Megabytes. */
  document_size: string;
  uploader_source: 'web';
  uploader_type: 1 | 4;
  uploader_id: string;
  appointment_id: string;
  document_size_bytes: number;
}

export interface BookedVisit {
  patient_name?: Text;
  patient_phone?: Text;
  email?: Text;
  appointment_date?: Text;
  start_time?: Text;
  is_partial_payment_enabled?: boolean | Text;
  procedure_name?: Text;
  consultation_fees?: Amount;
}

/** The bill as the backend works it out. */
export interface InClinicConsultationDetails extends BookedVisit {
  /** Of a resource booking: one for each procedure. */
  appointment_details?: BookedVisit[] | null;
  discount_percent?: Amount;
  total_discount?: Amount;
  partial_amount?: Amount;
  convenience_fee?: Amount;
  gst_price?: Amount;
  pending_amount?: Amount;
  total_fee?: Amount;
  total_fees?: Amount;
}
