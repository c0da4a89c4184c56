/*
 * Lists the sign-in and onboarding screens, nearly all opened with nobody signed in. Routes that
 * need no parameters are mapped from bare names, and those that continue a started sign-in get a
 * phone number or a user id.
 */
import type { Visit } from './visit';

const firstSteps: Visit[] = (
  [
    'Login',
    'DoctorLogin',
    'PatientLogin',
    'PharmacistLogin',
    'LoginForgetPasswordScreen',
    'LoginNumber',
    'ReceiverLogin',
  ] as const
).map((route) => ({ person: null, route }));

const phoneNumber = '9845023817';
/**
 * The same number goes in under both keys, so the number shown and the one for a resend cannot
 * differ.
 */
const olderSteps: Visit[] = (['EnterPassword', 'VerifyPhone', 'SetPassword'] as const).map(
  (route) => ({ person: null, route, params: { phoneNumber, phoneNumberForResend: phoneNumber } }),
);

export const authVisits: Visit[] = [
  ...firstSteps,
  ...olderSteps,
  { person: null, route: 'DoctorOnboardingFormScreen', params: { phoneNumber } },
  { person: null, route: 'EmailInput', params: { user_id: '4001' } },
  {
    person: null,
    route: 'EmailOtp',
    params: { login_email: 'sunita@mail.example', patient_id: '4001' },
  },
  { person: 'pharmacist', route: 'PharmacistDashboardScreen' },
  { person: 'pharmacist', route: 'PharmacistDashboard' },
  {
    person: 'onboardingDoctor',
    route: 'DoctorOnBoardingWebViewScreen',
    // The address is built from the backend's own `url`, which is known only once a backend
    // exists, so this must stay a function. The result is that url followed by
    // /doctor/onboarding/700006.
    params: ({ url }) => ({ onBoardApplicationUrl: `${url}/doctor/onboarding/700006` }),
  },
];
