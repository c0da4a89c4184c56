import type { AddBookingPayload, BookedAccount, BookingOption } from './records';

/** What the card of a doctor account says, whichever screen it opens. */
export interface AccountBookingParams {
  doctorId?: string;
  isOnlineConsultation?: boolean;
  isFromDoctorAccount?: boolean;
  /** Callers say these; the screens go by the store. */
  isResource?: boolean;
  selectedDate?: Date;
  selectedDateIndexDashboard?: number;
}

export interface SlotStepParams extends AccountBookingParams {
  /** Makes it a resource booking. */
  orderId?: string;
  selectedResource?: BookedAccount;
  isFromDoctorDashBoard?: boolean;
  /** A further booking for a patient of today, to which the rest belongs. */
  fromPresentDayBooking?: boolean;
  presentDayaddBookingOrderId?: string;
  selectedBookingOption?: BookingOption;
  payment_method?: string;
  patientId?: string;
  patient_account_id?: string;
}

export interface PatientStepParams {
  doctorId?: string;
  isResource?: boolean;
  orderId?: string;
  isOnlineConsultation?: boolean;
  isFromDoctorAccount?: boolean;
  is_premium_slot?: boolean;
  procedure_settings_id?: string | null;
  consultation_settings_id?: number | null;
  premium_start_time?: string;
  premium_end_time?: string;
  premium_slot_id?: string | number;
  selectedDashboardDate?: string;
}

export interface ReviewParams {
  appointment_id?: string;
  orderId?: string;
  isResource?: boolean;
  doctorId?: string;
  age?: string;
  /** "online" for a tele-consultation. */
  appointment_type?: string;
  payment_method?: string;
  isOnlineConsultation?: boolean;
  isFromDoctorAccount?: boolean;
  /** A same-day booking, which the screen itself places with the `payload`. */
  fromPresentDayBooking?: boolean;
  payload?: AddBookingPayload;
  /** An entry of the online appointment logs is edited. */
  isFromPendingAppointments?: boolean;
}

/** Of the appointment whose patient gets a further booking. */
export interface PresentDayParams {
  orderId?: string;
  doctorId?: string;
  isResource?: boolean;
  clinicId?: string | null;
  appointmentId?: string | number;
  appointment_payment_method?: string;
  patientId?: string;
  patient_account_id?: string;
  patient_dob?: string;
}
