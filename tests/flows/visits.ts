import type { Person } from '../signIn';

/** A screen as somebody finds it: who opens it, and with which parameters. */
export interface Visit {
  person: Person | null;
  route: string;
  params?: Record<string, unknown>;
}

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

const homes: Visit[] = (
  ['doctor', 'busyDoctor', 'onboardingDoctor', 'staff', 'clinicStaff', 'doctorStaff'] as const
).map((person) => ({ person, route: 'MultipleDoctorAccountDashboardScreen' }));

/** Every screen that exists, as every role that may open it. The tour walks through them. */
export const visits: Visit[] = [...everybody, ...homes];
