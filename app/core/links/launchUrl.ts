import { AppEventBus } from '@/core/eventBus';

/** Event when a push notice has been opened; `launchURLData` holds its address by then. */
export const NOTICE_OPENED = 'NOTICE_OPENED';

/** The launch URL of the last opened push notice, split at "/". Empty when there is none. */
export let launchURLData: string[] = [];

export function setLaunchUrl(launchUrl: string): void {
  launchURLData = launchUrl.split('/');
  AppEventBus.emit(NOTICE_OPENED);
}

/** Empties the array in place, so that every holder sees it empty. */
export function clearNotificationData(): void {
  launchURLData.length = 0;
}
