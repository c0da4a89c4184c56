import type { Visit } from './visit';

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
].map((route) => ({ person: null, route }));

export const authVisits: Visit[] = [
  ...everybody,
  { person: 'pharmacist', route: 'PharmacistDashboardScreen' },
  { person: 'pharmacist', route: 'PharmacistDashboard' },
  {
    person: 'onboardingDoctor',
    route: 'DoctorOnBoardingWebViewScreen',
    params: { onBoardApplicationUrl: 'about:blank' },
  },
];
