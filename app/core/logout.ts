import { unsubscribeWebSocket } from '../screens/dashboard/socket';
import { resetAuthHeader } from '../services/headers';
import { ASYNC_STORAGE_CONSTANTS } from './constants';
import { clearConsultationLink } from './consultationLink';
import { clearNotificationData } from './launchUrl';
import { resetLink } from './pendingLink';
import { resetStaffAccessPermissions } from './permissions';
import { clearSession } from './session';
import { Snackbar } from './snackbar';
import type { SplashNavigation } from './splashNavigation';
import { clearStorage, persistentStore } from './storage';
import { palette, typography } from './theme';
import { setUserData } from './userData';

export const kLogout = 'kLogout';

const CLINIC_SELECTION = 'ClinicModulePersister';

/** Ends the session on the screen; "Login", which it opens, empties the stores. */
export function handleLogout(splash: SplashNavigation, isAskedFor?: boolean): void {
  clearNotificationData();
  clearConsultationLink();
  resetLink();
  splash.proceedLogout('Login');
  unsubscribeWebSocket(true);
  persistentStore.removeItem(ASYNC_STORAGE_CONSTANTS.DOCTOR_ACCOUNTS_TAB).catch(() => {});
  if (isAskedFor) return;
  setTimeout(() => {
    Snackbar.show({
      text: 'Session Expired, please login again',
      duration: 5000,
      backgroundColor: palette.lightRed,
      fontFamily: typography.secondary,
    });
  }, 1000);
}

/**
 * Leaves nothing of the last user on the device or in memory but the clinic selection, which the
 * next login of the same user finds again.
 */
export async function cleanDataForLogout(): Promise<void> {
  const selection = persistentStore.getItem(CLINIC_SELECTION).catch(() => null);
  resetStaffAccessPermissions();
  resetAuthHeader();
  setUserData({});
  clearStorage();
  clearSession().catch(() => {});
  const kept = await selection;
  if (kept) {
    setTimeout(() => {
      persistentStore.setItem(CLINIC_SELECTION, kept).catch(() => {});
    }, 1000);
  }
}
