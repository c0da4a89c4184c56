/*
 * Builds the flat list of screens to open, where each entry pairs a route with a person, or with
 * null when nobody is signed in. Small lists grouped by subject are made first and spread into the
 * exported one, so the order of the spreads is the order of the visits. Parameters are either a
 * plain object, fixed when the module loads, or a function that receives the backend and looks up
 * records when it is called.
 */
import type { Backend } from '../../backend/server';
import { textPdf } from '../../backend/textPdf';
import type { Person } from '../signIn';

type Params = Record<string, unknown>;

/** A screen as somebody finds it: who opens it, and with which parameters. */
export interface Visit {
  person: Person | null;
  /**
   * A plain string, so the compiler does not catch a misspelt route here.
   */
  route: string;
  /** Those that name a record are read from the practice that the tour walks through. */
  params?: Params | ((backend: Backend) => Params);
}

/**
 * These fourteen routes get no person and no params, so each screen has to cope with missing
 * parameters.
 */
const everybody: Visit[] = [
  'Login',
  'DoctorLogin',
  'PatientLogin',
  'PharmacistLogin',
  'LoginForgetPasswordScreen',
  'DoctorOnboardingFormScreen',
  'LoginNumber',
  'EnterPassword',
  'VerifyPhone',
  'SetPassword',
  'EmailInput',
  'EmailOtp',
  'ReceiverLogin',
  'Gallery',
].map((route) => ({ person: null, route }));

/**
 * `as const` keeps the names as literals; widened to string they would no longer fit the Person
 * type.
 */
const homes: Visit[] = (
  ['doctor', 'busyDoctor', 'onboardingDoctor', 'staff', 'clinicStaff', 'doctorStaff'] as const
).map((person) => ({ person, route: 'MultipleDoctorAccountDashboardScreen' }));

const someDocuments = ({ practice }: Backend): Params => {
  // Takes the first appointment of doctor 2001 with an empty clinic_id and at least one document.
  // The `!` only quiets the compiler: if the records hold no such appointment, reading `visit.id`
  // below throws.
  const visit = practice.records.appointments.find(
    ({ doctor_id, clinic_id, documents }) =>
      doctor_id === '2001' && clinic_id === '' && documents.length > 0,
  )!;
  return { appointmentId: visit.id, doctor_id: visit.doctor_id };
};

/**
 * The preview PDF is made once, while this array is evaluated, and travels as base64 text because
 * the params say `isBase64: true`. The documents screen instead gets a function, since its
 * appointment id comes from the backend.
 */
const documents: Visit[] = [
  { person: 'staff', route: 'DocumentsScreen', params: someDocuments },
  {
    person: 'doctor',
    route: 'FileViewer',
    params: {
      isBase64: true,
      fileData: Buffer.from(textPdf('Prescription', ['Paracetamol 650 mg'])).toString('base64'),
      incomingFileName: 'Preview Prescription',
    },
  },
  { person: 'doctor', route: 'CameraViewAndPreviewScreen' },
];

const accounts: Visit[] = [
  { person: 'clinicStaff', route: 'MultiDoctorAccountSearchScreen' },
  { person: 'clinicStaff', route: 'DocAccUpcomingAppointmentSearch' },
  {
    person: 'clinicStaff',
    route: 'MultiDoctorAccViewDetails',
    params: {
      details: {
        doctor_id: '2001',
        dr_name: 'Dr. Ananya Iyer',
        dr_first_name: 'Ananya',
        dr_phone_no: '+919876500001',
        specialization: 'General Physician',
        fee: [{ consultation_type: 5, fees: 700 }],
        upcoming_vacation_start_date: '2030-05-06 00:00:00',
        upcoming_vacation_end_date: '2030-05-08 00:00:00',
      },
    },
  },
];

const followUp: Visit = {
  person: 'staff',
  route: 'ScheduleFollowUpScreen',
  params: {
    patientName: 'Sunita Kulkarni',
    patientPhoneNumber: '+919845023817',
    appointmentDateandTime: '2026-03-12T09:15:00',
    ScheduleFollowUp: true,
  },
};

const profiles: Visit[] = [
  {
    person: 'doctor',
    route: 'ViewProfileScreen',
    // The lookup waits for the backend. An unknown id would not throw here but pass
    // `doctorProfileInfo: undefined` to the screen.
    params: ({ practice }) => ({ doctorProfileInfo: practice.records.doctors.get('2001') }),
  },
  { person: 'doctor', route: 'BookConsultationScreen' },
  { person: 'pharmacist', route: 'PharmacistDashboardScreen' },
  { person: 'pharmacist', route: 'PharmacistDashboard' },
  {
    person: 'onboardingDoctor',
    route: 'DoctorOnBoardingWebViewScreen',
    params: { onBoardApplicationUrl: 'about:blank' },
  },
];

/** Every screen that exists, as every role that may open it. The tour walks through them. */
export const visits: Visit[] = [
  ...everybody,
  ...homes,
  ...profiles,
  ...documents,
  ...accounts,
  followUp,
];
