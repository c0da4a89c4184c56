export type Id = string | number;

/** Somebody whom the doctor can write to: a patient, or a number that was typed. */
export interface CareGroupContact {
  patient_id: Id;
  patient_name: string;
  /** "+91" and ten digits. */
  patient_number: string;
  initials: string;
}

export interface GroupMember {
  patient_id: Id;
  full_name: string;
  phone_no: string;
  initials: string;
}

export interface PatientGroup {
  group_id: Id;
  group_name: string;
  /** 1 enabled, 3 disabled; as a number or a text. */
  status: number | string;
  patient_info: GroupMember[];
}

export interface CareTemplate {
  title: string;
  message_body: string;
}

export interface SentSmsRecord {
  msg_reciever: string;
  /** YYYY-MM-DD, and perhaps a time after a blank. */
  created_at: string;
  message: string;
  title: string;
}

export interface UpcomingAppointment {
  appointment_date?: string;
  start_time?: string;
  end_time?: string;
  appointment_type?: string;
  consultation_type?: string;
  procedure_name?: string;
}

export interface PatientAccountDetails {
  patient_name: string;
  patient_phone: string;
  patient_gender: string;
  email: string;
  patient_address: string;
  /** YYYY-MM-DD, or empty. */
  patient_dob: string;
  formatted_uhid: string;
  upcoming_appointment: UpcomingAppointment;
}
