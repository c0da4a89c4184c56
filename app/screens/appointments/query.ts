import { UserData, type UserRecord } from '@/core/session/userData';
import { currentTimeStamp } from '@/core/time/ages';
import type { ClinicModuleState } from '@/screens/dashboard/slice';

export const FETCH_DOCTOR_APPT_EVENT = 'FETCH_DOCTOR_APPT_EVENT';

/** Which day of which doctors is wanted. */
export interface DoctorApptQuery {
  /** YYYY-MM-DD, or a date whose local day is meant. */
  appointment_date: string | Date;
  doctor_ids: string[];
  /** null in the doctor's own practice. */
  clinic_id: string | null;
  current_timestamp: string;
  /** When the day was last fetched; null to get all of it. */
  timestamp?: string | null;
}

export interface FetchOptions {
  id?: string;
  hideLoader?: boolean;
  isFromMyPatientDetails?: boolean;
  isFromReschedule?: boolean;
  /** Only some of the clinic's doctors are selected. */
  isFromSelectDocHeader?: boolean;
}

type Selection = Pick<
  ClinicModuleState,
  'isMyClinic' | 'isConsultant' | 'isStaff' | 'selectedDoctors' | 'selectedClinic'
>;

/** A day of the doctors for whom the user acts: themselves, or those selected in the clinic. */
export function dayQuery(
  { isMyClinic, isConsultant, isStaff, selectedDoctors, selectedClinic }: Selection,
  appointment_date: string | Date,
  user: UserRecord = UserData,
): DoctorApptQuery {
  const isOwnDay = (isMyClinic || isConsultant) && !isStaff;
  return {
    appointment_date,
    doctor_ids: isOwnDay
      ? [user.user_id ?? '']
      : selectedDoctors.map(({ doctor_id }) => doctor_id ?? ''),
    clinic_id: isMyClinic ? null : selectedClinic.clinic_id,
    current_timestamp: currentTimeStamp(),
  };
}
