/*
 * Lists the visits around a video consultation: link, call, rating and instant consultation. They
 * share one appointment, which is first handed over to a patient account in the records and then
 * turned into the view that the screens take. Because that step writes to the backend's practice,
 * asking for the params changes the data that the backend holds.
 */
import type { Backend } from '../../../backend/server';
import { appointmentRecord } from '../../../backend/views';
import type { Visit } from './visit';

/** Today's video consultation of Dr. Ananya Iyer, given to the patient who can sign in. */
export function videoVisit({ practice: { records } }: Backend) {
  // The first appointment with a receiver is taken; that field alone decides.
  const visit = records.appointments.find(({ receiver }) => receiver !== null)!;
  const patient = records.patients.find(({ phone_no }) => phone_no === '+919845023817')!;
  // Writes into the practice's own record. Two steps lead to the account: the phone number gives
  // the patient, and the patient's id gives the first account that belongs to it. Repeating the
  // call finds the same account and changes nothing more.
  visit.patient_account_id = records.patientAccounts.find(
    ({ patient_id }) => patient_id === patient.id,
  )!.id;
  return visit;
}

/**
 * videoVisit runs before appointmentRecord, as its argument, so the view is built from the
 * appointment with its new account.
 */
export const videoRecord = (backend: Backend) =>
  appointmentRecord(backend.practice.records, videoVisit(backend));

const withAppointment = (backend: Backend) => ({ appointment: videoRecord(backend) });
const rateDetails = 'Patient Sunita Kulkarni.Completed on Mar 17, 2026';
const doctorMyProfile = {
  doctor_profile_info: {
    prefix_name: 'Dr',
    first_name: 'Ananya',
    last_name: 'Iyer',
    short_url_slug: 'ananya-iyer',
  },
};

export const consultationVisits: Visit[] = [
  { person: 'patient', route: 'SendConsultationLink', params: withAppointment },
  { person: 'doctor', route: 'ConsultationOverlappingScreen', params: withAppointment },
  {
    person: 'doctor',
    route: 'CardComponentHistory',
    params: (backend) => ({ ...withAppointment(backend), first_name: 'Sunita Kulkarni' }),
  },
  {
    person: 'doctor',
    route: 'dashRateScreen',
    // This route takes the bare appointment id, where the screens above take the whole view.
    params: (backend) => ({ appointment: videoVisit(backend).id, rateDetails, isDoctor: true }),
  },
  {
    person: 'doctor',
    route: 'rateScreen',
    params: (backend) => ({
      appointment: videoVisit(backend).id,
      isDoctor: true,
      isDashBord: true,
      rateValue: 4,
      rateDetails,
    }),
  },
  {
    person: 'patient',
    route: 'rateScreen',
    // `withAppointment` returns an object, so the view lies one level deeper here, at
    // `appointment.appointment`.
    params: (backend) => ({ appointment: withAppointment(backend) }),
  },
  ...(['doctor', 'staff'] as const).flatMap((person): Visit[] => [
    { person, route: 'InstantConsultationScreen', params: { doctorMyProfile } },
    {
      person,
      route: 'InstantConsultationWaitingProcessScreen',
      params: { instantConsultId: 'instant-new', doctorId: '2001' },
    },
  ]),
  ...(['doctor', 'patient'] as const).map(
    (person): Visit => ({
      person,
      route: 'callScreen',
      // Both sides of the call get the same appointment; `isDoctor` alone tells them apart.
      params: (backend) => ({
        ...withAppointment(backend),
        isDoctor: person === 'doctor',
        isVideoCall: true,
      }),
    }),
  ),
];
