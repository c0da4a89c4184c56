import type { CardAction } from './menuOptions';

/** The stages of an appointment, each with its time and who did it; empty until it happened. */
export interface AppointmentJourney {
  checked_in?: { checked_in_time?: string; checked_in_by?: string };
  consultation_started?: {
    /** Like every stage's time empty, or null, while that hasn't happened. */
    consultation_started_time?: string | null;
    cconsultation_started_by?: string;
  };
  consultation_ended?: { consultation_ended_time?: string; consultation_ended_by?: string };
  cancelled?: { cancelled_time?: string; cancelled_by?: string };
  no_show?: { no_show_time?: string; no_show_by?: string };
  invoice_raised?: { invoice_raised_time?: string };
}

/** An appointment of the day list as the backend sends it. */
export interface DayAppointment {
  appointment_id?: string | number;
  clinic_id?: string | null;
  doctor_id?: string;
  account_type?: number;
  appointment_date: string;
  appointment_start_time?: string;
  appointment_end_time?: string;
  appointment_date_and_time?: string;
  /** UTC. */
  appointment_start_date_time?: string;
  appointment_end_date_time?: string;
  appointment_status?: string;
  appointment_consultation_type: number;
  procedure_name?: string;
  appointment_payment_method?: string;
  partial_payment_filter?: unknown;
  partial_amount?: number;
  pending_amount?: number;
  receipt_finalized?: unknown;
  appointment_journey_time?: AppointmentJourney;
  follow_up_date?: string;
  manual_rx_notification_sent?: unknown;
  prescription_notification_sent?: unknown;
  prescription_status?: string;
  last_transaction_time?: string;
  vitals_exists?: unknown;
  patient_name?: string;
  patient_phone_no?: string;
  formatted_uhid?: string;
  rank?: number;
  /** The appointment's id, in lists that have no `appointment_id`. */
  id?: string;
  order_id?: string;
  start_time?: string;
  doctor_name?: string;
  doctor_full_name?: string;
  patient_id?: string;
  patient_account_id?: string;
  patient_dob?: string;
  patient_gender?: string;
  patient_uploaded_doc_count?: number;
  purpose_of_appointment?: string;
  Mobile_Number?: string;
  /** A flag: the patient's number is shown as `masked_patient_number`. */
  masking?: string | boolean;
  masked_patient_number?: string;
  /** "True": the UHID was typed, not given by the system. */
  manual_uhid?: string;
  is_walkin?: boolean | string;
  custom_booking?: boolean | string;
}

export interface TimelineEntry {
  name: string;
  time: string;
  by?: string;
  nameColor?: string;
  timeColor?: string;
}

/** What the card of an appointment shows and offers beside the record's own fields. */
export interface CardFields {
  isResource: boolean;
  displayDate: number;
  displayMonth: string;
  displayTime: string;
  appointment_status: string;
  appointment_date_and_time: string;
  /** Milliseconds of the start; the list is sorted by it. */
  appoinmentExactTime: number;
  consult: { consultation_type: string; procedure_name: string };
  appointment_payment_method: string;
  displayPaymentMethod: string;
  statusBGColor: string;
  statusBordercolor: string;
  actionTimeStamp: TimelineEntry[];
  prescriptionEditEndTime?: string;
  prescriptionEditAllowedTime?: Date;
  isPresEditAllowed: boolean;
  receiptEditEndTime?: string;
  actions: CardAction[];
}

export type AppointmentCardModel = DayAppointment & CardFields;

/** The clinic in which the user acts, as far as a card depends on it. */
export interface CardClinic {
  clinic_id?: string | null;
  doctor_role_name?: string;
  is_clinic_and_lab?: string;
}

/** Everything but the record itself that a card depends on. */
export interface CardContext {
  now: Date;
  /** Milliseconds that waiting times count ahead of `now`. */
  clockLead?: number;
  user: { user_id?: string; user_type?: string };
  clinic?: CardClinic;
  isMyClinic?: boolean;
  isConsultant?: boolean;
  /** Doctors who have a checked-in patient now. */
  checkedInDoctors?: readonly string[];
}
