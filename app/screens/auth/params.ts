import type { ChosenSlot } from '@/screens/booking/records';

/** A booking that a patient has begun before the login. Its values belong to the booking screens. */
export interface BookingInProgress {
  /** "patientDetail" when the booking is to go on after the login. */
  patientDetail?: string;
  idFromBookAppointment?: boolean | string;
  doctorProfile?: object;
  clinic_id?: string;
  selectedTime?: ChosenSlot;
  selectedDay?: string;
  consultationType?: string;
  procedureName?: string;
  procedure_list?: unknown;
}

export type LoginRoute = 'DoctorLogin' | 'PatientLogin' | 'PharmacistLogin';

/** Without `isPatient` and `isPharmacist` the login is that of doctors and staff. */
export interface LoginParams extends BookingInProgress {
  isPatient?: boolean;
  isPharmacist?: boolean;
  screenType?: string;
}

export interface NewPasswordParams extends LoginParams {
  phoneNumber?: string;
  isCreateAccount?: boolean;
}

/** What the steps of the older way in hand on, each adding what it has found out. */
export interface OlderStepParams extends BookingInProgress {
  phoneNumber: string;
  phoneNumberForResend?: string;
  screenType?: string;
  userType?: string;
  user_id?: string;
  isStaffLogin?: boolean;
  /** The number has no password yet. */
  passwordStatus?: boolean;
  /** The password is forgotten. */
  passwordReset?: boolean;
  /** A login by code was chosen on the password screen. */
  otpLoginCheck?: boolean;
  /** The code that has just proved the number. */
  otpValue?: string;
  /** Nobody has the number: a doctor registers with it. */
  newDoctor?: boolean;
  /** A doctor in onboarding who has a password. */
  partialDoctorAlreadySet?: boolean;
  /** A doctor in onboarding who has none. */
  setPasswordPartialDoctor?: boolean;
  resetPartialDoctorPass?: boolean;
  onBoardAppId?: string;
  isFromDoctorOnboard?: boolean;
}

export interface PharmacistHomeParams {
  pharmacistId?: string;
  userType?: 'pharmacist';
  isFromDoctorOnboard?: boolean | null;
  doNotNavigate?: boolean;
}
