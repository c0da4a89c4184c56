import type { DoctorProfileInfo, MedSpecialityRecord } from '@/core/records/doctorProfile';

/** The signed-in user's record: the `user` of the login answer, enriched by the home screens. */
export interface UserRecord {
  user_id?: string;
  user_type?: string;
  staff_id?: string;
  user_name?: string;
  full_name?: string;
  first_name?: string;
  login_email?: string;
  permission?: Record<string, boolean> | null;
  specialization_id?: string;
  /** Of a staff member: the doctor for whom they work. */
  doctor_id?: string;
  staff_full_name?: string;
  /** Never stored with the record. A guest's token is the `authorization_token`. */
  id_token?: string;
  authorization_token?: string;
  profile?: DoctorProfileInfo;
  /** The reply that holds the doctor's letterhead. */
  prescription?: { statusCode?: number; doctor_profile_details?: object };
  isPartial?: boolean;
  onBoardApplicationUrl?: string;
  medUpdatesSpecialization?: MedSpecialityRecord;
  isFromDoctorOnboard?: boolean;
  /** The name of the patient's first account. */
  patient_name?: string;
}

/** One record for the process; read it live, never copy it at start. */
export let UserData: UserRecord = {};

const watchers = new Set<() => void>();

export function setUserData(user: UserRecord): void {
  UserData = user;
  for (const watcher of watchers) watcher();
}

/** Tells of each new record, until the function that it returns is called. */
export function watchUserData(watcher: () => void): () => void {
  watchers.add(watcher);
  return () => watchers.delete(watcher);
}

/** The id that a request acts with: the staff member's own, else the user's. */
export function actingUserId(user: UserRecord = UserData): string | undefined {
  return user.staff_id || user.user_id;
}

export const isStaffUser = ({ user_type }: UserRecord): boolean =>
  user_type?.toLowerCase() === 'staff';
