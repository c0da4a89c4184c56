import type { VisitRow } from '../../app/screens/prescription-output/growth/types';
import { startOf } from '../dates';
import type { Request } from '../operation';
import { ageText } from '../people/ages';
import { reachesAppointment } from '../reach';
import type { Appointment } from '../records';
import { vitalsRow } from './vitalsView';

/** A visit's vitals with the age at that visit, and those of the earlier visits, the latest first. */
export function growthVisits({ records, caller }: Request, present: Appointment) {
  const patient = records.patientAccounts.get(present.patient_account_id)!;
  const rows = ({ id, vitals, appointment_date }: Appointment): VisitRow[] =>
    vitals
      ? [
          {
            ...vitalsRow(id, vitals),
            appointment_id: id,
            appointment_date,
            patient_age: ageText(patient, appointment_date),
            patient_dob: patient.patient_dob,
          },
        ]
      : [];
  const earlier = records.appointments
    .where(
      (visit) =>
        visit.patient_account_id === patient.id &&
        startOf(visit) < startOf(present) &&
        reachesAppointment(records, caller, visit),
    )
    .sort((one, other) => startOf(other).localeCompare(startOf(one)));
  return { data: rows(present), past_visits: earlier.flatMap(rows) };
}
