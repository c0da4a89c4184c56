import { type FeatureRoutes, screen } from '@/core/navigation/screenLoader';
import { LoginOptionScreen } from './LoginOptionScreen';
import type { OnboardingProof } from './onboardingForm';
import type {
  BookingInProgress,
  LoginParams,
  NewPasswordParams,
  OlderStepParams,
  PharmacistHomeParams,
} from './params';

declare module '@/core/navigation/navigate' {
  interface RouteParamList {
    Login: undefined;
    DoctorLogin: LoginParams | undefined;
    PatientLogin: LoginParams | undefined;
    PharmacistLogin: LoginParams | undefined;
    LoginForgetPasswordScreen: NewPasswordParams | undefined;
    PharmacistDashboard: PharmacistHomeParams | undefined;
    PharmacistDashboardScreen: PharmacistHomeParams | undefined;
    DoctorOnboardingFormScreen: OnboardingProof & { newDoctor?: boolean };
    DoctorOnBoardingWebViewScreen: { onBoardApplicationUrl: string | undefined };
    ReceiverLogin: undefined;
    LoginNumber: LoginParams | undefined;
    EnterPassword: OlderStepParams;
    VerifyPhone: OlderStepParams;
    SetPassword: OlderStepParams;
    EmailInput: Partial<OlderStepParams> & { doNotNavigate?: boolean };
    EmailOtp: BookingInProgress & {
      login_email: string;
      patient_id: string;
      screenType?: string;
      /** Empties the address on the screen before. */
      clearoutField?: () => void;
    };
  }
}

const login = screen(() => import('./LoginScreen'), 'LoginScreen');
const pharmacist = screen(() => import('./PharmacistDashboard'), 'PharmacistDashboard');

export const authRoutes = {
  // The first screen of a new user: its code comes with the start.
  Login: () => LoginOptionScreen,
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
  // An older way in, kept although no current screen opens it.
  LoginNumber: screen(() => import('./LoginNumber'), 'LoginNumber'),
  EnterPassword: screen(() => import('./EnterPassword'), 'EnterPassword'),
  VerifyPhone: screen(() => import('./VerifyLogin'), 'VerifyLogin'),
  SetPassword: screen(() => import('./SetPassword'), 'SetPassword'),
  EmailInput: screen(() => import('./EmailInput'), 'EmailInput'),
  EmailOtp: screen(() => import('./EmailVerify'), 'EmailVerify'),
} satisfies FeatureRoutes;
