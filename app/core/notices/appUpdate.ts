import { isIOS } from '@/core/device';
import { showAlert } from '@/platform/alert';
import { deviceFacts } from '@/platform/device';
import { openUrl } from '@/platform/links';
import { publishedVersion } from '@/platform/storeVersion';
import { GetApiData } from '@/services/accounts';
import { env } from '@/services/settings';

/** The numbers of a version text such as "1.2.10"; nothing when it is none. */
function versionNumbers(version: unknown): number[] | undefined {
  const text = String(version ?? '').trim();
  return /^\d+(\.\d+)*$/.test(text) ? text.split('.').map(Number) : undefined;
}

/** Whether the store has a newer version. One that can't be read is no reason to update. */
export function checkVersionOfApp(installed: unknown, published: unknown): boolean {
  const [own, theirs] = [versionNumbers(installed), versionNumbers(published)];
  if (!own || !theirs) return false;
  const place = theirs.findIndex((number, index) => number !== (own[index] ?? 0));
  return place >= 0 && theirs[place] > (own[place] ?? 0);
}

/** Asks the store. Without an answer the installed version counts as the newest. */
export async function isOutdated(): Promise<boolean> {
  const published = await publishedVersion({
    askAppStore: () => GetApiData(env.appStoreLookup),
    playStorePage: env.playStoreLookup,
  }).catch(() => undefined);
  return checkVersionOfApp(deviceFacts().appVersion, published);
}

/** Asks for the update; a forced one can't be skipped. */
export function createTwoButtonAlert(isForced: boolean, onAnswer: () => void): void {
  const update = () => {
    openUrl(isIOS ? env.appStoreListing : env.playStoreListing).catch(() => {});
    onAnswer();
  };
  showAlert(
    'App Update Required!',
    'We have added new features and fixed some bugs to make your experience seamless.',
    [
      ...(isForced ? [] : [{ text: 'Skip', style: 'cancel' as const, onPress: onAnswer }]),
      { text: 'Update', onPress: update },
    ],
    { cancelable: false },
  );
}
