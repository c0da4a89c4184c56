/*
 * Lists visits to the single steps of a prescription and to the form for vitals. The steps open
 * through `inPrescription`, while the form is opened directly: by the doctor for a visit looked up
 * in the practice, by the staff with fixed parameters. The vaccine chart differs from the rest in
 * that its visit changes the records before it is shown.
 */
import { Request } from '../../../backend/operation';
import { beginPrescription } from '../../../backend/prescription/prescriptionViews';
import type { Backend } from '../../../backend/server';
import { inClinicVisit, inPrescription } from './prescribing';
import { infantsVisit } from './prescriptionOutput';
import type { Visit } from './visit';

const storedVitals = (backend: Backend) => ({
  appointmentId: inClinicVisit(backend).id,
  patientGender: 'Female',
  editVitals: true,
});

/** The chart opens on today: the infant's latest dose becomes one of this visit. */
function vaccinatedToday({ practice, url }: Backend) {
  const visit = infantsVisit({ practice });
  const caller = { role: 'doctor', id: visit.doctor_id, name: '' } as const;
  const request = new Request(practice, { body: {}, query: {}, values: {}, caller, origin: url });
  // A prescription that is there already is kept; one is begun only if the visit has none, because
  // the dose needs an id to belong to.
  const { id } = visit.prescription ?? beginPrescription(request, visit);
  const doses = practice.records.vaccinations.where(
    ({ patient_account_id }) => patient_account_id === visit.patient_account_id,
  );
  // The last dose in the records' order counts as the latest, so the infant must have at least
  // one.
  Object.assign(doses.at(-1)!, { prescription_id: id, vaccinated_date: visit.appointment_date });
  return visit;
}

export const prescriptionSectionsVisits: Visit[] = [
  inPrescription('PatientDetailsVitalsScreen'),
  inPrescription('PatientHistoryDiagnosis'),
  inPrescription('DrugFilesScreen'),
  inPrescription('FollowUpDoctorNotes'),
  inPrescription('VaccineChartsScreen', undefined, vaccinatedToday),
  inPrescription('CustomSectionScreen'),
  { person: 'doctor', route: 'AddOrEditVitals', params: storedVitals },
  {
    person: 'staff',
    route: 'AddOrEditVitals',
    params: { appointmentId: '1', patientGender: 'Male' },
  },
];
