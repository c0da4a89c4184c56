import type { UserRecord } from '@/core/session/userData';

/** In whose name a prescription is filed: staff and a clinic's administrator act for the appointment's doctor. */
export function prescribingDoctor(
  { user_type, user_id }: UserRecord,
  isAdminDoctor: boolean,
  doctorId?: string,
): string {
  const actsForOthers = isAdminDoctor || user_type?.toLowerCase() === 'staff';
  return (actsForOthers && doctorId) || (user_id ?? '');
}
