import type { AppointmentKind } from '@/core/records/consultationLabels';
import type {
  BookingClinicEntry,
  ChosenSlot,
  Code,
  DoctorBookingProfile,
  PastCheckupAppointment,
  SelectedPatientParam,
} from './records';

/** The parameters of the booking's routes. */

interface WhatsAppChoice {
  /** "True" or "False" */
  whatsapp_consent?: string;
  whatsapp_number?: string;
}

export interface DoctorPageParams extends WhatsAppChoice {
  doctorProfile: DoctorBookingProfile;
  /** Opens at the tele-consult follow-up, or at the follow-up of `appointment`. */
  proceedFollowUp?: boolean;
  /** The patient comes back for another slot: the journey goes on. */
  hardRefresh?: boolean;
  isFromPreviousCheckups?: boolean;
  appointment?: PastCheckupAppointment;
  alternateNumber?: string;
  clinic_id?: string;
}

export interface ClinicPickerParams {
  /** The doctor's own practice stands last. */
  clinicList?: BookingClinicEntry[];
  setSelectedClinic?: (clinic: BookingClinicEntry, index: number) => void;
}

interface SlotChoice {
  selectedTime: ChosenSlot;
  /** YYYY-MM-DD */
  selectedDay: string;
  proceedFollowUp: boolean;
  /** Empty or absent for the doctor's own practice. */
  clinic_id?: string;
  /** "Online" or "In-Clinic" */
  consultationType?: string;
  procedureName?: string;
  showWhatsAppView?: boolean;
  /** With the two times: of an instant consultation. */
  maeetingId?: string;
  instantConsultationStartTime?: string;
  instantConsultationEndTime?: string;
}

export interface SelectPatientParams extends SlotChoice {
  doctorProfile: DoctorBookingProfile;
}

interface StepParams extends WhatsAppChoice {
  doctorProfile?: DoctorBookingProfile;
  selectedPatient?: SelectedPatientParam | null;
  addNewPatient?: boolean;
  isEditable?: boolean;
  /** A link has fixed the slot. */
  isFromLink?: boolean;
  /** Of an appointment that a clinic has booked already. */
  appointment_id?: string;
  clinic_id?: string;
}

export interface PatientStepParams extends StepParams, SlotChoice {
  doctor_id?: string;
  /** The doctor's. */
  phoneNumber?: string;
  isFromPreviousCheckups?: boolean;
  consultationTypeNum?: number;
}

interface LaterStepParams extends StepParams {
  /** hh:mm AM or PM */
  startTime?: string;
  selectedDay?: string;
  selectedSlot?: ChosenSlot;
}

export interface HistoryStepParams extends LaterStepParams {
  purposeOfConsult?: string;
}

export interface ConfirmStepParams extends LaterStepParams {
  /** The patient's date of birth, YYYY-MM-DD. */
  dateOf?: string;
}

/** All amounts in rupees. */
export interface PaymentParams {
  txn_amt: Code;
  orderid: string;
  txn_id: string;
  doctorFee?: Code;
  gst?: Code;
  convenienceFee?: Code;
  totalDiscoount: Code;
  /** -1 when the whole is paid. */
  partialAmount: Code;
  /** 1: an order of a laboratory or another resource. */
  account_type: Code;
  appointment_id?: string;
  patientName?: string;
  patientEmail?: string;
  doctorName: string;
  /** The doctor's name as the order carries it. */
  product_info: string;
  /** The start, hh:mm AM or PM. */
  time_slot: string;
  isFromLink?: boolean;
  /** When the time to pay began, for a page that is opened again. */
  since?: number;
  selectedSlot?: Partial<ChosenSlot>;
  selectedDay?: string;
}

export interface MovedAppointment extends AppointmentKind {
  appointment_id?: Code;
  id?: Code;
  clinic_id?: Code | null;
  consult?: { procedure_name?: string };
}

export interface RescheduleParams {
  /** The practice moves it, not the patient. */
  isDoctor: boolean;
  appointment: MovedAppointment;
  doctorId: string | undefined;
  /** Empty counts as not given. */
  consultation_type?: Code | null;
  procedure_id?: Code | null;
  patientName?: string;
  doctorName?: string;
  /** Called when the practice has moved it; the screen has closed by then. */
  yesBttnPressed?: () => void;
  /** The same for a patient. */
  backToHomeBttnPressed?: () => void;
}
