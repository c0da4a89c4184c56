import type { ApplicationState } from './appState.types';
import type { CrashUser } from './crashReports.types';
import type { DevicePermission, PermissionAnswer } from './permissions.types';
import type { PushNotice } from './push.types';
import type { ShareText } from './share.types';

/** What the application has asked of the device, oldest first. */
export interface DeviceRecord {
  /** Addresses, mails and telephone numbers ("tel:...") handed to the system. */
  opened: string[];
  /** Paths of the files that the user would find in the download folder. */
  saved: string[];
  printed: { file?: string; html?: string }[];
  shared: ShareText[];
  notices: PushNotice[];
  selected: { contentType: string; itemId?: string }[];
  crashUser: CrashUser | null;
  splashHidden: boolean;
}

/** The device behind the browser side, as `window.noverraDevice`: a test plays it from there. */
export interface TestDevice {
  openLink(url: string): void;
  openPushNotice(launchUrl: string): void;
  setNetwork(isConnected: boolean | null): void;
  setAppState(state: ApplicationState): void;
  deliverSms(body: string): void;
  /** From now on this permission answers so; without an answer the browser is asked. */
  answerPermission(permission: DevicePermission, answer: PermissionAnswer | undefined): void;
  readonly record: DeviceRecord;
}
