import { createTwoButtonAlert, isOutdated } from '@/core/notices/appUpdate';
import { forceUpdate } from '@/services/accounts';

const AGAIN_MS = 200;

/** Asks for an update when the store has one. Without an answer nothing is asked. */
export async function apiCallForceUpdate(): Promise<void> {
  try {
    const { force_update } = await forceUpdate();
    if (await isOutdated()) askForUpdate(String(force_update).toLowerCase() === 'true');
  } catch {
    // The next opening asks again.
  }
}

function askForUpdate(isForced: boolean): void {
  createTwoButtonAlert(isForced, () => {
    if (isForced) setTimeout(() => askForUpdate(true), AGAIN_MS);
  });
}
