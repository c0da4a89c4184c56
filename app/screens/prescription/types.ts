/** What the sections of a prescription hold. Items are stored and sent whole, as they came. */

export interface PainDetails {
  /** 1 to 10. */
  pain_scale?: number;
  /** Days, as typed. */
  since?: string;
  area?: string;
  title?: string;
}

export interface TermChip {
  title: string;
  /** The term asks for pain details. */
  capture_painscale?: boolean;
  painScaleData?: PainDetails;
  /** In the list that all doctors search. */
  master_id?: string | number | null;
  /** In the doctor's own list. */
  knowledge_base_id?: string | number | null;
  slug?: string;
  /** Copies of the title. */
  label?: string;
  value?: string;
  /** Place in a custom section's field, from 1. */
  id?: number;
  /** It is being saved into the doctor's own list. */
  isLoading?: boolean;
}

/** A diagnosis or an examination: a term and what the doctor says about it. */
export interface FindingItem {
  title: string;
  description: string;
  value?: { label: string; title: string; value: string };
}

export interface CustomField {
  /** Its number when it was added. */
  field_id?: number;
  field_title: string;
  value: TermChip[];
}

export interface CustomSectionRecord {
  /** 1 for every section. */
  custom_id?: number;
  custom_name?: string;
  custom_title: string;
  fields: CustomField[];
}

/** One vaccine of the patient's chart. Its days are YYYY-MM-DD. */
export interface VaccineRecord {
  /** Empty for a custom vaccine that is being created. */
  vaccine_id: string;
  name: string;
  /** Chooses its brands. */
  vaccine_category_id?: string | null;
  /** Its place in the schedule comes as either of these. */
  schedule_id?: string | null;
  vaccine_schedule_id?: string | null;
  scheduled_date?: string | null;
  vaccinated_date?: string | null;
  vaccine_brand_name?: string | null;
  /** Empty for a brand that was typed. */
  master_vaccine_brand_id?: string | null;
  /** In which it was recorded, and the id of that entry. */
  prescription_id?: string | null;
  prescription_vaccination_id?: string | null;
  /** A doctor has added it by name. */
  custom_vaccine?: boolean;
  height?: string | null;
  height_unit?: string | null;
  weight?: string | null;
  weight_unit?: string | null;
  head_circumference?: string | null;
}

export interface VaccineGroup {
  /** The age at which its vaccines fall due. */
  title: string;
  vaccines?: VaccineRecord[] | null;
}

export interface ErxPatientDetails {
  patient_name?: string;
  patient_age?: string;
  patient_gender?: string;
  patient_dob?: string;
}

/** The patient and the appointment of a prescription. */
export interface RxAppointment {
  appointment_id?: string | number;
  doctor_id?: string | number;
  patient_id?: string | number;
  patient_account_id?: string | number;
  patient_name?: string;
  patient_phone_no?: string;
  patient_dob?: string;
  patient_age?: string | number;
  /** A UTC text. */
  appointment_start_date_time?: string;
  doctor_specialization?: string;
  erxPatientDetailsResp?: ErxPatientDetails;
}

/** A document of the appointment that the practice has attached. */
export interface RxFileItem {
  /** Empty for a file whose upload has failed. */
  document_id?: string;
  appointment_id?: string;
  document_title?: string | null;
  /** The storage key; where it lies on the device when its upload has failed. */
  document_path?: string | null;
  /** Megabytes. */
  file_size?: string;
  uploaded_by?: string | null;
  uploader_name?: string;
  created_at?: string;
  presigned_url?: string;
  presigned_url_view?: string;
  /** In lower case, without its dot. */
  extension: string;
  name: string;
  isValidFile: boolean;
}

export interface DrugSearchItem {
  doctor_drug_id: string;
  drug_name: string;
  packaging: string;
  salt_composition: string;
  isAddedByDoctor: boolean;
}

export interface InstructionSearchItem {
  title: string;
  slug?: string;
  packaging?: string;
  salt_composition?: string;
  /** One of the doctor's own comes with either of these. */
  knowledge_base_drug_instruction_id?: string | null;
  knowledge_base_id?: string | null;
}

export const noObstetricHistory = {
  gravidity: '',
  parity: '',
  living: '',
  abortion: '',
  ectopic: '',
  death: '',
  obstetric_note: '',
};

export type ObstetricHistory = typeof noObstetricHistory;

export const isFemale = (gender: unknown): boolean =>
  String(gender ?? '').toLowerCase() === 'female';
