/** An uploaded picture of a letterhead. */
export interface LetterheadPicture {
  /** Storage key. */
  key: string;
  name: string;
  file_type: string;
  file_size_in_mb: string;
  uploaded_at: string;
}

/** The blank margins of paper with a printed letterhead: decimal texts, "" when not set. */
export interface Margins {
  unit: 'cm' | 'in';
  rxTop: string;
  rxRight: string;
  rxBottom: string;
  rxLeft: string;
  rcptTop: string;
  rcptRight: string;
  rcptBottom: string;
  rcptLeft: string;
}

/** A place where the doctor is found, printed in the default footer. */
export interface HospitalEntry {
  hospital_id: string;
  hospital_name: string;
  hospital_address: string;
  /** Without the country code. */
  hospital_contact_number: string;
  hospital_timings: string;
  is_hospital_name_enabled: boolean;
  is_hospital_address_enabled: boolean;
  is_hospital_contact_no_enabled: boolean;
  is_hospital_timings_enabled: boolean;
  is_hospital_logo_enabled: boolean;
  /** Of the first entry only. */
  logo: LetterheadPicture | null;
  updated_at: string;
}

/** What either kind of letterhead says of the paper. */
export interface Stationery {
  header: LetterheadPicture | null;
  footer: LetterheadPicture | null;
  custom_margins_enabled: boolean;
  custom_margin_dimensions: Margins;
}

/** How a doctor's papers are dressed, under the doctor's id. Name, degree and numbers are the doctor's. */
export interface Letterhead extends Stationery {
  id: string;
  doctor_address: string;
  doctor_consultation_timings: string;
  is_doctor_address_enabled: boolean;
  is_doctor_registered_mob_no_enabled: boolean;
  is_doctor_alternate_no_enabled: boolean;
  is_doctor_registered_email_enabled: boolean;
  is_doctor_consultation_timings_enabled: boolean;
  is_dr_appointment_booking_link_enabled: boolean;
  is_dr_appointment_booking_qr_enabled: boolean;
  is_uploaded_header_template_to_be_used: boolean;
  is_uploaded_footer_template_to_be_used: boolean;
  is_default_nvr_footer_to_be_shown_in_receipt: boolean;
  /** At most two. */
  hospitals: HospitalEntry[];
}

/** A doctor's prescription paper in one clinic. A picture that is there is printed. */
export interface ClinicLetterhead extends Stationery {
  /** See `atPlace`. */
  id: string;
}

/** The language and the arrangement that a doctor keeps as the default of one place. */
export interface PrintLayout {
  /** See `atPlace`. */
  id: string;
  langCode: string;
  alignment_options: Record<string, { alignment: '' | 'left' | 'right'; sort: number }>;
}

/** The id of what a doctor keeps for a clinic, or with "" for the own practice. */
export const atPlace = (doctorId: string, clinicId: string) => `${doctorId} ${clinicId}`;
