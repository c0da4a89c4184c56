/** What the sections of a prescription hold. Items are stored and sent whole, as they came. */

export interface TermChip {
  title: string;
  capture_painscale?: boolean;
  painScaleData?: { pain_scale?: number; since?: string; area?: string; title?: string };
  [field: string]: any;
}

/** A diagnosis or an examination: a term and what the doctor says about it. */
export interface FindingItem {
  title: string;
  description: string;
  value?: { label: string; title: string; value: string };
  [field: string]: any;
}

export interface CustomSectionRecord {
  custom_title: string;
  custom_name?: string;
  fields: { field_title: string; value: TermChip[]; [field: string]: any }[];
  [field: string]: any;
}

export interface VaccineGroup {
  /** The age at which its vaccines fall due. */
  title: string;
  vaccines?: Record<string, any>[];
  [field: string]: any;
}

export interface ErxPatientDetails {
  patient_name?: string;
  patient_age?: string;
  patient_gender?: string;
  patient_dob?: string;
  [field: string]: any;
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
  doctor_specialization?: string;
  erxPatientDetailsResp?: ErxPatientDetails;
}

/** A document of the appointment that the practice has attached. */
export interface RxFileItem {
  /** In lower case, without its dot. */
  extension: string;
  name: string;
  isValidFile: boolean;
  [field: string]: any;
}

export interface DrugSearchItem {
  doctor_drug_id: string;
  drug_name: string;
  packaging: string;
  salt_composition: string;
  isAddedByDoctor: boolean;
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
