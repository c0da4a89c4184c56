import { getConsultationType } from '@/core/records/consultationLabels';
import { indiaTime } from '@/core/time/india';
import { addFiveThirty, month_names_short, twoDigits } from '@/core/time/times';
import { type Parsed, recordParser } from './recordParser';

/**
 * The backend's replies name the same thing differently. These parsers give screens one flat record
 * of each kind, without missing fields.
 */

const appointmentFields = [
  'id',
  'patient_address',
  'appointment_date',
  'appointment_start_date_time',
  'appointment_end_date_time',
  'start_time',
  'end_time',
  'is_follow_up',
  'doctor_name',
  'prescription_notification_sent',
  'patient_name',
  'patient_dob',
  'patient_gender',
  'phone_no',
  'consultation_type',
  'diagnosis',
  'purpose_of_appointment',
  'patient_prescription_url',
  'doctor_id',
  'follow_up_date',
  'patient_approved',
  'appointment_type',
  'patient_id',
  'doctor_phone_no',
  'caregiver_age_proof',
  'caregiver_email',
  'caregiver_govt_id',
  'caregiver_name',
  'patient_phone',
  'registration_type',
  'email',
  'rebooking_available',
  'degree',
  'prefix_name',
  'middle_name',
  'last_name',
  'first_name',
  'rescheduling_available',
  'procedure_id',
  'procedure_name',
  'payment_method',
  'is_payment_done',
  'patient_city',
  'appointment_number',
  'consultation_type_id',
  'appointment_status',
  'has_document',
  'no_show',
  'cancel_time',
  'reschedule_time',
  'no_show_time',
  'staff_name',
  'manual_rx_notification_sent',
  'all_procedure_name',
  'creator_type',
  'prescription_type',
  'inclinic_payment_mode',
  'all_payment_mode',
  'patient_age',
  'mark_check_in_by',
  'mark_check_in_time',
  'mark_check_in_by_name',
  'clinic_address',
  'clinic_city',
  'clinic_id',
  'clinic_locality',
  'clinic_name',
  'meeting_status',
  'receipt_finalized',
  'patient_full_address',
  'patient_pincode',
  'patient_state_name',
  'formatted_uhid',
  'referred_by',
  'referred_name',
] as const;

const no = { fallback: () => 'false' };
const listOf = { fallback: () => [] };

/** The plain name, or the one that speaks of a doctor among others. */
const doctorNames = {
  prefix_name: { keys: ['prefix_name', 'doctor_prefix_name'] },
  first_name: { keys: ['first_name', 'doctor_first_name'] },
  middle_name: { keys: ['middle_name', 'doctor_middle_name'] },
  last_name: { keys: ['last_name', 'doctor_last_name'] },
};

export const parseAppointmentObj = recordParser<AppointmentRecord>(appointmentFields, {
  ...doctorNames,
  id: { keys: ['id', 'appointment_id'] },
  appointment_start_date_time: {
    keys: ['appointment_start_date_time', 'appointment_date_and_time'],
  },
  appointment_end_date_time: {
    fallback: (raw) => `${raw.appointment_date || ''} ${raw.appointment_end_time || ''}`,
  },
  start_time: {
    keys: ['start_time', 'appointment_start_time'],
    fallback: (raw) => addFiveThirty(raw.appointment_start_date_time),
  },
  end_time: {
    keys: ['end_time', 'appointment_end_time'],
    fallback: (raw) => addFiveThirty(raw.appointment_end_date_time),
  },
  phone_no: { keys: ['phone_no', 'patient_phone_no'] },
  patient_phone: { keys: ['patient_phone', 'patient_phone_no'] },
  patient_prescription_url: listOf,
  is_follow_up: no,
  prescription_notification_sent: no,
  rebooking_available: no,
  rescheduling_available: no,
  manual_rx_notification_sent: no,
  receipt_finalized: no,
  has_document: { fallback: () => 'true' },
  patient_approved: { fallback: () => '0' },
  registration_type: { fallback: () => '1' },
  appointment_number: { fallback: () => 'NA' },
  all_procedure_name: { fallback: (raw) => getConsultationType(raw) ?? '' },
});

export type AppointmentRecord = Parsed<
  typeof appointmentFields,
  { patient_prescription_url: string[]; meeting_status: number | string }
>;

const doctorProfileFields = [
  'prefix_name',
  'first_name',
  'middle_name',
  'last_name',
  'about',
  'description',
  'medical_reg_no',
  'email',
  'joining_date',
  'profile_picture_url',
  'short_url_slug',
  'phone_no',
  'degree',
  'address',
  'bank_account_name',
  'bank_account_number',
  'bank_ifsc_code',
  'govt_issued_photo_url',
  'medical_registration_certificate_url',
  'is_primary',
  'show_in_prescription',
  'display_name',
  'details_text',
  'slug',
  'phone_numbers',
  'is_partial_doctor',
  'doctor_onboard_link',
  'onboard_application_url',
  'specialization',
  'specialization_id',
] as const;

/** With a capital, unlike the flags of an appointment. */
const profileNo = { fallback: () => 'False' };

export const parseDoctorProfileObj = recordParser<DoctorProfileRecord>(doctorProfileFields, {
  ...doctorNames,
  degree: { keys: ['degree', 'educational_qualification'] },
  is_primary: profileNo,
  show_in_prescription: profileNo,
  is_partial_doctor: profileNo,
  phone_numbers: listOf,
  specialization: { keys: ['specialization', 'display_name'] },
});

export type DoctorProfileRecord = Parsed<typeof doctorProfileFields, { phone_numbers: unknown[] }>;

const myPatientFields = [
  'appointment_date',
  'appointment_date_time',
  'appointment_type',
  'consultation_type',
  'consultation_type_name',
  'diagnosis',
  'email',
  'end_time',
  'doctor_name',
  'doctor_id',
  'extendend_appointment_end_date_time',
  'extendend_appointment_start_date_time',
  'extendend_end_time',
  'extendend_start_time',
  'is_follow_up',
  'patient_address',
  'patient_appointment_id',
  'patient_dob',
  'patient_drug_allergy',
  'patient_gender',
  'patient_habits',
  'patient_id',
  'patient_name',
  'patient_phone_no',
  'phone_no',
  'procedure_name',
  'start_time',
  'upcoming_appointment_consultation_type',
  'upcoming_appointment_date',
  'upcoming_appointment_end_time',
  'upcoming_appointment_start_time',
  'upcoming_appointment_type',
  'upcoming_appointment_procedure_name',
  'manual_rx_notification_sent',
  'patient_account_id',
  'formatted_uhid',
] as const;

export const parseMyPatientsAppointmentObj = recordParser<MyPatientRecord>(myPatientFields, {
  appointment_date: { keys: ['appointment_date', 'last_appointment_date'] },
  appointment_date_time: { keys: ['appointment_date_time', 'last_appointment_date_time'] },
  appointment_type: { keys: ['appointment_type', 'last_appointment_type'] },
  consultation_type: { keys: ['consultation_type', 'last_appointment_consultation_type'] },
  consultation_type_name: { keys: ['consultation_type_name', 'last_appointment_procedure_name'] },
  diagnosis: { keys: ['diagnosis', 'last_diagnosis'] },
  email: { keys: ['email', 'patient_email'] },
  end_time: { keys: ['end_time', 'appointment_end_time', 'last_appointment_end_time'] },
  patient_appointment_id: {
    keys: ['patient_appointment_id', 'last_appointment_id'],
    fallback: (raw) => raw.upcoming_appointment_id,
  },
  phone_no: { keys: ['phone_no'], fallback: (raw) => raw.patient_phone_no },
  procedure_name: { keys: ['procedure_name', 'last_appointment_procedure_name'] },
  start_time: { keys: ['start_time', 'appointment_start_time', 'last_appointment_start_time'] },
  manual_rx_notification_sent: no,
});

export type MyPatientRecord = Parsed<typeof myPatientFields>;

const transactionFields = [
  'id',
  'created_at',
  'meeting_place',
  'meeting_status',
  'paid_amount',
  'patient_amount',
  'patient_name',
  'payment_amount',
  'payment_method',
  'payment_status',
  'patient_phone_no',
  'phone_no',
  'status',
  'transaction_id',
  'payment_transferred_date',
  'appointment_status',
  'consultation_type',
  'doctor_name',
  'doctor_full_name',
  'payment_mode',
  'procedure_name',
  'appointment_date',
  'appointment_start_time',
  'appointment_end_date_time',
  'appointment_start_date_time',
  'mark_check_in_by',
  'mark_check_in_time',
  'mark_check_in_by_name',
  'invoice_raised_time',
  'invoice_raised_by',
  'tax_invoice_sent',
  'apt_payment_mode',
  'formatted_uhid',
  'partial_amount',
  'total_partial_amount',
  'pending_fees',
  'transaction_ids',
] as const;

/** "Mar 07, 2024", its day in India. */
function transferDate(date: string | null | undefined): string {
  const { year, month, day } = indiaTime(date || '');
  return Number.isNaN(day) ? '-' : `${month_names_short[month]} ${twoDigits(day)}, ${year}`;
}

export const parseTransactionListObj = recordParser<TransactionRecord>(transactionFields, {
  payment_transferred_date: {
    keys: [],
    fallback: (raw) => transferDate(raw.payment_transferred_date),
  },
});

type TransactionFigure =
  | 'meeting_status'
  | 'paid_amount'
  | 'patient_amount'
  | 'payment_amount'
  | 'partial_amount'
  | 'total_partial_amount'
  | 'pending_fees';

export type TransactionRecord = Parsed<
  typeof transactionFields,
  Record<TransactionFigure, number | string>
>;

/** The age in whole years, from a date's parts: year, month, day, or day, month, year. */
export function getAge([first, month, last]: readonly string[], now = new Date()): number {
  const [year, day] = first.length === 4 ? [first, last] : [last, first];
  const today = indiaTime(now);
  const months = (today.year - Number(year)) * 12 + today.month + 1 - Number(month);
  return Math.floor((today.day < Number(day) ? months - 1 : months) / 12);
}
