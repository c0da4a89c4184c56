import { type ActingContext, acting } from '@/core/session/acting';
import { UserData, type UserRecord } from '@/core/session/userData';
import { currentTimeStamp } from '@/core/time/ages';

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

/** A day of the doctors for whom the user acts: themselves, or those selected in the clinic. */
export function dayQuery(
  clinic: ActingContext,
  appointment_date: string | Date,
  user: UserRecord = UserData,
): DoctorApptQuery {
  const { doctorIds, clinicId } = acting(user, clinic);
  return {
    appointment_date,
    doctor_ids: doctorIds,
    clinic_id: clinicId ?? null,
    current_timestamp: currentTimeStamp(),
  };
}
