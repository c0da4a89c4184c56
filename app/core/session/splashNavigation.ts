import { type AppNavigation, resetTo } from '@/core/navigation/navigate';
import { AppStore } from '@/core/store/store';
// biome-ignore lint/style/noRestrictedImports: the chosen clinic ends with the session
import { RESET_CLINIC_REDUCER } from '@/screens/dashboard/slice';
import { endSession } from './sessionGuard';

type HomeRoute =
  'MultipleDoctorAccountDashboardScreen' | 'PatientDashboardScreen' | 'PharmacistDashboardScreen';

/** Where the start, a link or a logout can lead; each replaces the whole stack. */
export class SplashNavigation {
  constructor(readonly navigation: AppNavigation) {}

  /** "Login" ends the session of whoever is signed in. */
  navigateToLogin(then = () => {}): void {
    endSession(() => {
      resetTo(this.navigation, 'Login');
      then();
    });
  }

  navigatinToParticular(route: HomeRoute, isFromDoctorOnboard: boolean | null): void {
    resetTo(this.navigation, route, { isFromDoctorOnboard });
  }

  /** The persisted clinic selection stays: the next login compares its user with it. */
  proceedLogout(route: 'Login' | 'ReceiverLogin'): void {
    resetTo(this.navigation, route);
    AppStore.dispatch({ type: RESET_CLINIC_REDUCER });
  }

  navigateToScreen(): void {
    resetTo(this.navigation, 'PatientDashboardScreen');
  }

  patientLogin(): void {
    this.navigateToLogin(() => this.navigation.push('PatientLogin', { screenType: 'Patient' }));
  }

  userLoginScreen(screenType: 'doctor' | 'patient'): void {
    const login = screenType === 'doctor' ? 'DoctorLogin' : 'PatientLogin';
    this.navigateToLogin(() => this.navigation.push(login, { screenType }));
  }
}
