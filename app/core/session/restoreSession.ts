import { readJson } from '@/core/storage';
import { setAuthHeader } from '@/services/headers';
import { landAfterClinicList, PRACTICE_HOME } from './landing';
import { readSession } from './session';
import type { SplashNavigation } from './splashNavigation';

/** Leads the user of the last launch to the home of their role, or to "Login". */
export async function restoreSession(splash: SplashNavigation): Promise<void> {
  const user = await readSession();
  if (user?.user_type === 'receiver') return splash.proceedLogout('Login');
  if (!user?.user_type) return splash.navigateToLogin();

  setAuthHeader(user.id_token ?? '');
  const isOnboarding = await readJson<boolean>('isFromDoctorOnboard');
  if (user.user_type === 'patient') {
    return splash.navigatinToParticular('PatientDashboardScreen', isOnboarding);
  }
  if (user.user_type === 'pharmacist') {
    return splash.navigatinToParticular('PharmacistDashboardScreen', isOnboarding);
  }
  const isStaff = Boolean(user.staff_id);
  await landAfterClinicList(isStaff ? user.staff_id : user.user_id, isStaff, () => {
    // A link may have led elsewhere while the list was on its way.
    if (splash.navigation.isFocused()) splash.navigatinToParticular(PRACTICE_HOME, isOnboarding);
  });
}
