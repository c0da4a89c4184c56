import { createTwoButtonAlert, isOutdated } from '@/core/notices/appUpdate';
import { ask } from '@/core/requests/ask';
import { forceUpdate } from '@/services/accounts';

/** Alerts would pile up behind one that nobody answers. */
let isAsking = false;

/** Whether the backend insists on an update: with anything but the text "false". */
export async function apiCallForceUpdate(): Promise<boolean> {
  const answer = await ask(forceUpdate, { say: false });
  return answer.ok && answer.reply.force_update !== 'false';
}

export async function checkStoreVersion(isForced: boolean): Promise<void> {
  if (!(await isOutdated()) || isAsking) return;
  isAsking = true;
  createTwoButtonAlert(isForced, () => {
    isAsking = false;
  });
}
