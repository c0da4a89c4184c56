/*
 * Lists visits to the Prescription routes, with a prescription already filled in. The content
 * comes through an action with fixed complaints, drugs and tests, while the appointment id is
 * looked up in the backend. Params and actions both ask `teleVisit` for it, so they name the same
 * appointment as long as the records do not change in between.
 */
import type { Appointment } from '../../../backend/records';
import type { Backend } from '../../../backend/server';
import type { Visit } from './visit';

/** A finished tele-consultation of Dr. Iyer's own practice, whose patient has had others before. */
export function teleVisit({ practice }: Backend): Appointment {
  const written = practice.records.appointments.where(
    ({ doctor_id, clinic_id, prescription }) =>
      doctor_id === '2001' && clinic_id === '' && prescription !== null,
  );
  // Counts the patient's written visits of every consultation type, this one included, so the
  // lowest count is 1.
  const visitsOf = ({ patient_account_id }: Appointment) =>
    written.filter((other) => other.patient_account_id === patient_account_id).length;
  // Largest count first: an account with 3 written visits comes before one with 1, because 3 - 1
  // is positive. Equal counts keep the order of the records. The filter has made a new array, so
  // sorting does not disturb `written`. With no visit of type 0 the result is undefined, and
  // callers that read `.id` throw.
  return written
    .filter(({ consultation_type }) => consultation_type === 0)
    .sort((one, other) => visitsOf(other) - visitsOf(one))[0];
}

const drug = (name: string, frequency: string, duration: string, instruction: string) => ({
  drug: name,
  frequency,
  duration,
  freqUnit: 0,
  instruction,
  visibility: true,
});

/**
 * The diagnosis list ends with an empty value, so the screens also meet a row that has not been
 * filled in. The key `cheifComplaints` is spelt this way in the payload and has to stay so to be
 * found.
 */
const actions = (backend: Backend) => [
  {
    type: 'SET_DATA_FOR_PRESCRIPTION',
    payload: {
      appointment_id: teleVisit(backend).id,
      patient_info: {
        cheifComplaints: [{ value: 'Fever for three days' }, { value: 'Dry cough' }],
        history: 'No known allergies',
        diagnosis: [{ value: 'Viral fever' }, { value: '' }],
      },
      medication: [
        drug('Paracetamol 650 mg', '1-0-1', '5', 'After food'),
        drug('Cetirizine 10 mg', '0-0-1', '3', 'At bedtime'),
      ],
      lab_results: [{ test: 'Complete blood count', instruction: 'If the fever lasts' }],
      follow_up_date: '2026-03-25',
      no_of_days: '7',
      isAutoSave: true,
    },
  },
];

const firstStep = (backend: Backend) => ({
  appointmentId: teleVisit(backend).id,
  appointment: { doctor_id: '2001' },
});

/**
 * The first step alone gets params; the later ones depend on what the action supplies.
 */
export const olderEditorVisits: Visit[] = [
  { person: 'doctor', route: 'PrescriptionPatientDetails', params: firstStep, actions },
  { person: 'staff', route: 'PrescriptionPatientDetails', params: firstStep, actions },
  { person: 'doctor', route: 'PrescriptionDrug', actions },
  { person: 'doctor', route: 'PrescriptionExamination', actions },
  { person: 'doctor', route: 'PrescriptionNextFollowUp', actions },
  { person: 'doctor', route: 'Prescription', actions },
  { person: 'staff', route: 'Prescription', actions },
];
