import { setAuthHeader } from '../services/headers';
import { getClinicList } from '../services/practice';
import { readSession } from './session';
import type { SplashNavigation } from './splashNavigation';
import { readJson } from './storage';

/** Leads the user of the last launch to the home of their role, or to "Login". */
export async function restoreSession(splash: SplashNavigation): Promise<void> {
  const user = await readSession().catch(() => null);
  if (user?.user_type === 'receiver') return splash.proceedLogout('Login');
  if (!user?.user_type) return splash.navigateToLogin();

  setAuthHeader(user.id_token ?? '');
  const isOnboarding = await readJson<boolean>('isFromDoctorOnboard');
  switch (user.user_type) {
    case 'patient':
      return splash.navigatinToParticular('PatientDashboardScreen', isOnboarding);
    case 'pharmacist':
      return splash.navigatinToParticular('PharmacistDashboardScreen', isOnboarding);
    default: {
      const isStaff = Boolean(user.staff_id);
      // The list only delays the landing: a doctor without a connection still reaches the home.
      await getClinicList(isStaff ? user.staff_id : user.user_id, isStaff).catch(() => {});
      splash.navigatinToParticular('MultipleDoctorAccountDashboardScreen', isOnboarding);
    }
  }
}
