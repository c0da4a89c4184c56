import type { ChosenSlot, PatientAccount } from '@/screens/booking/records';

export interface PatientHomeParams {
  /** "patientDetail", with the next four: a slot was chosen before the login. */
  patientDetail?: string;
  selectedTime?: ChosenSlot;
  selectedDay?: string;
  consultationType?: string;
  procedureName?: string;
  /** Callers say these; the home is the same with and without them. */
  doNotNavigate?: boolean;
  notToShowGuidanceFlow?: boolean;
  isAnimate?: boolean;
  isFromDoctorOnboard?: boolean | null;
}

export interface ProfileParams {
  patientObj: PatientAccount;
  /** Its place in the opener's list. */
  index: number;
  updateAttendeeList?: (index: number, changes: PatientAccount) => void;
}
