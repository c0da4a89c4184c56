/** A doctor's profile, as far as the home and the screens that it opens read it. */
export interface DoctorProfileInfo {
  prefix_name?: string;
  first_name?: string;
  middle_name?: string;
  last_name?: string;
  phone_no?: string;
  degree?: string;
  about?: string;
  description?: string;
  /** The name of the specialization. */
  display_name?: string;
  specialization?: string;
  profile_picture_url?: string;
  /** The end of the doctor's booking link. */
  short_url_slug?: string;
  /** Where a doctor who has only begun to register goes on. */
  doctor_onboard_link?: string;
}

/** Which speciality the updates of a doctor are for. */
export interface MedSpecialityRecord {
  doctor_specialization_id: string | number | null;
  id: string | number | null;
  name: string;
  specialty_id: string | number | null;
}
