import type { NamedPerson } from '@/core/text';
import type { Switch } from '../document/types';

type Text = string | null;

/** An uploaded picture as the server describes it. An empty record means that there is none. */
export interface LetterheadImage {
  name?: Text;
  file_type?: Text;
  file_size_in_mb?: Text | number;
  uploaded_at?: Text;
  /** Of the thumbnail. */
  presigned_url_view?: Text;
  presigned_url?: Text;
  file_path?: Text;
  /** Where this device has just uploaded it. */
  file_path_AWS_key?: string;
}

export type Page = 'rx' | 'rcpt';
export type Side = 'Top' | 'Right' | 'Bottom' | 'Left';
export type MarginName = `${Page}${Side}`;
export type MarginUnit = 'cm' | 'inch';

/** Decimal numbers as they were typed; "" when not set. */
export type MarginTexts = Record<MarginName, string>;

export interface ProfileTexts {
  description?: Text;
  doctor_address?: Text;
  doctor_alternate_number?: Text;
  doctor_consultation_timings?: Text;
}

export type ProfileFlag =
  | 'is_doctor_address_enabled'
  | 'is_doctor_registered_mob_no_enabled'
  | 'is_doctor_alternate_no_enabled'
  | 'is_doctor_registered_email_enabled'
  | 'is_doctor_consultation_timings_enabled'
  | 'is_dr_appointment_booking_link_enabled'
  | 'is_dr_appointment_booking_qr_enabled'
  | 'is_uploaded_header_template_to_be_used'
  | 'is_uploaded_footer_template_to_be_used'
  | 'is_default_nvr_footer_to_be_shown_in_receipt';

export interface ProfileDetails
  extends NamedPerson,
    ProfileTexts,
    Partial<Record<ProfileFlag, Switch>> {
  degree?: Text;
  medical_reg_no?: Text;
  registration_number?: Text;
  display_name?: Text;
  profile_picture_url?: string;
  /** The stored path, or a picture that was picked and goes out with the next save. */
  profile_picture?: Text | { name: string; value: string };
  doctor_registered_mobile_number?: Text;
  doctor_registered_email?: Text;
  doctor_appointment_booking_link?: Text;
  header_template?: LetterheadImage | null;
  footer_template?: LetterheadImage | null;
  header_template_path?: Text;
  footer_template_path?: Text;
  is_header_template_deleted?: Switch;
  is_footer_template_deleted?: Switch;
  /** As loaded: what the editor makes of the margins travels beside the details. */
  custom_margins_enabled?: Switch;
  custom_margin_dimensions?: Partial<Record<MarginName | 'unit', Text | number>> | null;
  is_show_all_details?: boolean;
  enable_custom_header?: boolean;
  enable_custom_footer?: boolean;
}

export type HospitalText =
  'hospital_name' | 'hospital_address' | 'hospital_contact_number' | 'hospital_timings';

export type HospitalFlag =
  | 'is_hospital_name_enabled'
  | 'is_hospital_address_enabled'
  | 'is_hospital_contact_no_enabled'
  | 'is_hospital_timings_enabled'
  | 'is_hospital_logo_enabled';

/** A place that the default footer names. Only the first has a logo, and a clinic's pictures. */
export interface HospitalDetails
  extends Partial<Record<HospitalText, Text>>,
    Partial<Record<HospitalFlag, Switch>> {
  hospital_id?: Text | number;
  hospital_logo?: LetterheadImage | '' | null;
  hospital_logo_path?: LetterheadImage | Text;
  is_logo_deleted?: Switch;
  updated_at?: Text;
  custom_header_image?: LetterheadImage | null;
  custom_footer_image?: LetterheadImage | null;
  enable_custom_header?: boolean;
  enable_custom_footer?: boolean;
}

export interface LetterheadLists {
  doctor_profile_details: ProfileDetails;
  doctor_hospital_details: HospitalDetails[];
}

export interface LetterheadProfile extends LetterheadLists {
  doctor_id?: string | number;
  /** A clinic's sample prescription, which its preview sends back. */
  textual?: Partial<LetterheadLists> | null;
}

/** All that the editor saves. */
export interface Draft {
  profile: LetterheadProfile;
  /** The paper has a letterhead printed on it. */
  isStationery: boolean;
  unit: MarginUnit;
  margins: MarginTexts;
}

/** Whose letterhead is edited: a doctor's own, or that of a doctor in the selected clinic. */
export interface Owner {
  isClinic: boolean;
  doctor_id: string | number | undefined;
  clinic_id: string | undefined;
  staff_id: string | null;
}

/** A clinic's doctor account, as far as the editor shows it. */
export interface ShownDoctor {
  doctor_first_name?: string;
  dr_name?: string;
  doctor_specialization?: string;
  profile_picture_url?: string;
}
