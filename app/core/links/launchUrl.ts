/** The launch URL of the last opened push notice, split at "/". Empty when there is none. */
export let launchURLData: string[] = [];

export function setLaunchUrl(launchUrl: string): void {
  launchURLData = launchUrl.split('/');
}

/** Empties the array in place, so that every holder sees it empty. */
export function clearNotificationData(): void {
  launchURLData.length = 0;
}
