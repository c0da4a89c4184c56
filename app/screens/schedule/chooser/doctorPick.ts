import { isSameId } from '@/core/records/ids';
import type { ClinicDoctor } from '@/screens/dashboard/clinicRecords';

export const STORED_PICK = 'StaffSINGLESelectedDoctorAccount';

export interface StoredPick {
  item?: ClinicDoctor;
  /** Its place among the doctors of the home. */
  index?: number;
}

/** The doctor picked last time, as long as the home's selection still has them in that place. */
export function restoredPick(stored: StoredPick | null, doctors: readonly ClinicDoctor[]) {
  const { item, index = -1 } = stored ?? {};
  const there = doctors[index];
  const isStillThere =
    item &&
    there &&
    isSameId(item.doctor_id, there.doctor_id) &&
    isSameId(item.clinic_id ?? '', there.clinic_id ?? '');
  return isStillThere ? item : undefined;
}
