import { BOUNCING_LOADER_EVENT, LOADER_EVENT } from './notices/loaders';

/** Codes of the wire field `consultation_type`. Code 3 has no type. */
export const CONSULTATION_TYPE = {
  TELECONSULT_REGULAR: 0,
  TELECONSULT_FOLLOWUP: 1,
  INSTANT: 2,
  PROCEDURE: 4,
  INCLINIC_REGULAR: 5,
  INCLINIC_FOLLOWUP: 6,
} as const;

/** The label of each consultation code, at the code's own index. */
export const CONSULTATION_TYPE_LIST: readonly string[] = [
  'Tele-Consult Regular',
  'Tele-Consult Follow-Up',
  'Instant',
  '',
  'Procedure',
  'In-Clinic Regular',
  'In-Clinic Follow-Up',
];

/** The order in which a doctor's consultations are offered to a patient. */
export const CONSULTATION_TYPE_PATIENT_ORDER: readonly string[] = ['5', '6', '0', '1'];

export const USER_TYPE = {
  DOCTOR: 'doctor',
  STAFF: 'staff',
  PATIENT: 'patient',
  /** A doctor whose onboarding is unfinished. */
  PARTIAL: 'partial',
  NONE: '',
  PHARMACIST: 'pharmacist',
} as const;

const MB = 1024 * 1024;
/** For one picked or captured document. */
export const MAX_UPLOAD_FILE_SIZE_IN_BYTES = 20 * MB;
/** For all files of one in-clinic booking together. */
export const MAX_UPLOAD_COMBINE_FILE_SIZE_IN_BYTES = 50 * MB;
/** For each picture of the letterhead. */
export const MAX_UPLOAD_5MB_FILE_SIZE_IN_BYTES = 5 * MB;

/** Specialisations, in lower case, whose prescriptions have the obstetric sections. */
export const ALLOWED_SPECIALIZATIONS_FOR_OBSTETRIC_DETAILS: readonly string[] = [
  'gynecologist / obstetrician',
  'gynecologist & infertility specialist',
  'gynecology & fertility specialist',
];

export const EVENT_LISTENER_CONSTANTS = {
  BOUNCING_LOADER: BOUNCING_LOADER_EVENT,
  LOADER: LOADER_EVENT,
  REFRESHPRESCRIPTIONLIST: 'REFRESHPRESCRIPTIONLIST',
  LOGIN_PHONENUMBER_FOCUS: 'LOGIN_PHONENUMBER_FOCUS',
} as const;

export const ASYNC_STORAGE_CONSTANTS = {
  DOCTOR_ACCOUNTS_TAB: 'DOCTOR_ACCOUNTS_TAB',
  CUSTOMER_SUPPORT_DETAILS: 'CUSTOMER_SUPPORT_DETAILS',
  USER_DATA: 'userData',
  IS_FROM_DOCTOR_ONBOARD: 'isFromDoctorOnboard',
} as const;

export const modalSupportedOrientations: (
  | 'portrait'
  | 'portrait-upside-down'
  | 'landscape'
  | 'landscape-left'
  | 'landscape-right'
)[] = ['portrait', 'portrait-upside-down', 'landscape', 'landscape-left', 'landscape-right'];

/** A hospital's own patient id: word characters that end in a digit. */
export const stringNumberRegex = /^\w+\d+$/;
/** An amount while it is being typed: at most two digits after the point; may be empty. */
export const twoDecimalRegex = /^(\d*\.{0,1}\d{0,2}$)/;
export const integerRegex = /^[0-9]+$/;
