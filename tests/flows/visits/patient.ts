/*
 * Lists visits to the patient's dashboard, past checkups, appointment details and profile, and to
 * the ABHA screens without a signed-in person. The appointment is found by the title of a document
 * attached to it, so renaming that document in the practice's data would break the visit.
 */
import { accountView } from '../../../backend/people/patientAccounts';
import type { Backend } from '../../../backend/server';
import type { Visit } from './visit';

/** Sunita Kulkarni's video consultation with Dr. Meera Nair, three days ago. */
export const seenVisit = ({ practice: { records } }: Backend) =>
  records.appointments.find(({ documents }) =>
    documents.some(({ title }) => title === 'Diet chart.pdf'),
  )!;

export const patientVisits: Visit[] = [
  { person: 'patient', route: 'PatientDashboardScreen' },
  { person: 'patient', route: 'PreviousCheckups' },
  {
    person: 'patient',
    route: 'ViewPatientAppointmentDetails',
    params: (backend) => ({ appointment_id: seenVisit(backend).id }),
  },
  {
    person: 'patient',
    route: 'PatientProfileViewScreen',
    // Account 40011 goes through accountView, so the screen gets the backend's view of it and not
    // the stored record.
    params: ({ practice: { records } }) => ({
      patientObj: accountView(records, records.patientAccounts.get('40011')!),
      index: 0,
    }),
  },
  { person: null, route: 'CreateABHAScreen' },
  { person: null, route: 'CreateABHAInfoScreen' },
  { person: null, route: 'LinkMobileABHAScreen', params: { abhaData: { txnId: 'begun' } } },
];
