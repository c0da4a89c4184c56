/*
 * Chooses, from the practice's records, the visits that suit a growth chart, the past
 * prescriptions and a profile form, and lists the screens that open with them. The records are
 * read when a function is called with a backend, not when the module loads, so the ids fit the
 * practice of that run. The two exported finders need no more than the practice, so a caller can
 * use them without a whole backend.
 */
import type { Backend } from '../../../backend/server';
import { people } from '../../signIn';
import { inClinicVisit, inPrescription } from './prescribing';
import type { Visit } from './visit';

/** A visit of the patient who has been given the most prescriptions before. */
export function regularsVisit(backend: Pick<Backend, 'practice'>) {
  const counts = new Map<string, number>();
  for (const visit of backend.practice.records.appointments.all()) {
    // Visits to other doctors, and those whose prescription has no key, don't count.
    if (visit.doctor_id !== '2001' || !visit.prescription?.key) continue;
    counts.set(visit.patient_account_id, (counts.get(visit.patient_account_id) ?? 0) + 1);
  }
  // Counts of 3, 5 and 1 put the patient with 5 in front; on a tie the one met first stays first.
  // At least one visit must have counted, as an empty list can't be taken apart here.
  const [[regular]] = [...counts].sort((one, other) => other[1] - one[1]);
  const { id, doctor_id } = inClinicVisit(backend, (one) => one.patient_account_id === regular);
  return { appointment_id: id, doctor_id };
}

/** Today's visit of the infant whose growth has been followed. */
export const infantsVisit = (backend: Pick<Backend, 'practice'>) =>
  inClinicVisit(
    backend,
    ({ is_walkin, purpose_of_appointment }) =>
      is_walkin && purpose_of_appointment === 'Vaccination',
  );

/** The large clinic and its administrator, whose other visits don't mind that it stays selected. */
function hospital({ practice: { records } }: Backend) {
  // The number is compared by its end, so a stored one with a prefix matches too.
  const { id } = records.doctors.find(({ phone_no }) =>
    phone_no.endsWith(people.hospitalDoctor[1]),
  )!;
  const clinic = records.clinics.find(({ members }) =>
    members.some(({ doctor_id }) => doctor_id === id),
  )!;
  const { id: clinic_id, clinic_name } = clinic;
  return { doctorId: id, clinic: { clinic_id, clinic_name, doctor_role_name: 'Administrator' } };
}

const growthChart = inPrescription('GrowthChartScreen', undefined, infantsVisit);

export const prescriptionOutputVisits: Visit[] = [
  {
    ...growthChart,
    // The chart's own actions stay in front, and the CSV is asked for after them.
    actions: (backend) => [...growthChart.actions!(backend), { type: 'FETCH_GROWTH_CHART_CSV' }],
  },
  inPrescription(
    'AddNewVisitChartScreen',
    {
      visitObj: { patient_age: '0 years 2 months 10 days', weight: 5.4, height: 58 },
    },
    infantsVisit,
  ),
  { person: 'doctor', route: 'UpdateProfileScreen', params: { doctorId: '2001' } },
  inPrescription('EPriscriptionSettingScreen'),
  { person: 'doctor', route: 'PastPrescriptionView', params: regularsVisit },
  {
    person: 'hospitalDoctor',
    route: 'UpdateProfileScreen',
    params: (backend) => ({
      doctorId: hospital(backend).doctorId,
      isClinicProfileEdit: true,
      doctorProfile: { dr_name: 'Dr. Vikram Rao', doctor_first_name: 'Vikram' },
    }),
    actions: (backend) => [{ type: 'SET_SELECTED_CLINIC', payload: hospital(backend).clinic }],
  },
  { person: 'staff', route: 'PastPrescriptionView', params: regularsVisit },
];
