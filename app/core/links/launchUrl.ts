import { AppEventBus } from '@/core/eventBus';
import { actingUserId, type UserRecord } from '@/core/session/userData';
import { FOLLOWING_MS } from './pendingLink';

/** Event when a push notice has been opened; `launchURLData` holds its address by then. */
export const NOTICE_OPENED = 'NOTICE_OPENED';

/** The launch URL of the last opened push notice, split at "/". Empty when there is none. */
export let launchURLData: string[] = [];

let opened = { launchUrl: '', at: Number.NEGATIVE_INFINITY };
/** Whose session has expired here. Their notices go on coming. */
let reader: string | undefined;
const personOf = (user: UserRecord) => `${user.user_type} ${actingUserId(user)}`;

export function setLaunchUrl(launchUrl: string): void {
  opened = { launchUrl, at: Date.now() };
  launchURLData = launchUrl.split('/');
  AppEventBus.emit(NOTICE_OPENED);
}

/** Empties the array in place, so that every holder sees it empty. */
export function clearNotificationData(): void {
  launchURLData.length = 0;
}

/** The session of this user has expired: a notice that has just met it is followed after their next login. */
export function keepNotice(user: UserRecord): void {
  reader = user.user_type && personOf(user);
  // Those of doctors and staff lead no further than their home.
  if (user.user_type !== 'patient') clearNotificationData();
  else if (Date.now() - opened.at < FOLLOWING_MS) launchURLData = opened.launchUrl.split('/');
}

/** For each login: what was opened since a session expired was meant for its user. */
export function dropOthersNotice(user: UserRecord): void {
  if (reader && reader !== personOf(user)) clearNotificationData();
  reader = undefined;
}
