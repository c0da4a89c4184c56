import { isIOS } from '@/core/device';
import { AppEventBus } from '@/core/eventBus';
import { setLaunchUrl } from '@/core/links/launchUrl';
import { showSnackBar } from '@/core/notices/snackbar';
import { setStaffAccessPermissions } from '@/core/session/permissions';
import { endSession } from '@/core/session/sessionGuard';
import type { UserRecord } from '@/core/session/userData';
import { readJson } from '@/core/storage';
import { palette } from '@/core/theme';
import { AppClock, kNotableTime } from '@/core/time/clock';
import { currentAppState, watchAppState } from '@/platform/appState';
import { removeOldCopies } from '@/platform/files';
import { getLaunchUrl, watchIncomingUrls } from '@/platform/links';
import { watchNetwork } from '@/platform/network';
import { watchOtherWindows } from '@/platform/otherWindows';
import { startPush } from '@/platform/push';
import { startSocialSdk } from '@/platform/social';
import { hideSplash } from '@/platform/splash';
import { finishRegistration } from '@/screens/auth/initializeNotification';
import { isLoggedIn } from '@/services/headers';
import { initLogger } from '@/services/remoteLog';
import { env } from '@/services/settings';
import { handleUrl } from './incomingUrl';
import { keepUnsavedWork } from './unsavedWork';

let isStarted = false;

/**
 * Starts what serves the whole process, once and in this order. None of it is ever stopped. The root may be
 * drawn once more: iOS drops the scene of an application in the background and connects it anew, and Android
 * opens one again whose last screen was left, by a link too.
 */
export function startApp(): void {
  if (isStarted) {
    hideSplash();
    if (!isIOS) getLaunchUrl().then(handleUrl, () => {});
    return;
  }
  isStarted = true;
  if (!isIOS) startSocialSdk(env.fb_app_id).catch(() => {});
  watchIncomingUrls(handleUrl);
  initLogger();
  getLaunchUrl().then(handleUrl, () => {});
  watchForeground();
  watchOtherWindows((restart) => {
    if (isLoggedIn()) endSession(restart);
  });
  keepUnsavedWork();
  if (isIOS) hideSplash();
  startPush({ appId: env.oneSignalAppID, onOpened: setLaunchUrl });
  finishRegistration();
  if (!isIOS) setTimeout(hideSplash, 300);
  new AppClock().start();
  watchNetwork((isConnected) => {
    if (!isConnected) showSnackBar('No Internet Connection', palette.lightRed);
  });
  void restorePermissions();
  // Before anybody can pick a file: the copy of an old one can be as old.
  void removeOldCopies();
}

function watchForeground(): void {
  let previous = currentAppState();
  watchAppState((next) => {
    if (previous !== 'active' && next === 'active') AppEventBus.emit(kNotableTime);
    previous = next;
  });
}

async function restorePermissions(): Promise<void> {
  const user = await readJson<UserRecord>('userData');
  if (user?.permission != null) setStaffAccessPermissions(user.permission);
}
