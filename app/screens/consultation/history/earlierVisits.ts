import type { CallAppointment } from '../params';

export const SHOWN = 3;

/** One login books for a whole family, and two families may share a name: both must agree. */
export function earlierVisits(
  rows: CallAppointment[] | null | undefined,
  name: string,
  patientId: unknown,
): CallAppointment[] {
  if (!patientId) return [];
  return (rows ?? [])
    .filter((row) => row.patient_name === name && String(row.patient_id) === String(patientId))
    .slice(0, SHOWN);
}
