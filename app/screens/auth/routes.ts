import { type FeatureRoutes, screen } from '../../core/screenLoader';

const login = screen(() => import('./LoginScreen'), 'LoginScreen');
const pharmacist = screen(() => import('./PharmacistDashboard'), 'PharmacistDashboard');

export const authRoutes: FeatureRoutes = {
  Login: screen(() => import('./LoginOptionScreen'), 'LoginOptionScreen'),
  DoctorLogin: login,
  PatientLogin: login,
  PharmacistLogin: login,
  LoginForgetPasswordScreen: screen(
    () => import('./LoginForgetPasswordScreen'),
    'LoginForgetPasswordScreen',
  ),
  PharmacistDashboard: pharmacist,
  PharmacistDashboardScreen: pharmacist,
  DoctorOnboardingFormScreen: screen(
    () => import('./DoctorOnboardingForm'),
    'DoctorOnboardingForm',
  ),
  DoctorOnBoardingWebViewScreen: screen(
    () => import('./DoctorOnBoardingWebView'),
    'DoctorOnBoardingWebView',
  ),
  ReceiverLogin: screen(() => import('./ReceiverLogin'), 'ReceiverLogin'),
  // An older way in, which stored links and older screens may still name.
  LoginNumber: screen(() => import('./LoginNumber'), 'LoginNumber'),
  EnterPassword: screen(() => import('./EnterPassword'), 'EnterPassword'),
  VerifyPhone: screen(() => import('./VerifyLogin'), 'VerifyLogin'),
  SetPassword: screen(() => import('./SetPassword'), 'SetPassword'),
  EmailInput: screen(() => import('./EmailInput'), 'EmailInput'),
  EmailOtp: screen(() => import('./EmailVerify'), 'EmailVerify'),
};
