import { isIOS } from '@/core/device';
import { showSnackBar } from '@/core/notices/snackbar';
import { checkPermission, requestPermission, requestPermissions } from '@/platform/permissions';

/** Asks for what a recording needs. On Android the choice is offered whatever the answers are. */
export async function mayRecord(): Promise<boolean> {
  try {
    if (!isIOS) {
      await requestPermissions(['microphone', 'camera', 'storageRead', 'storageWrite']);
      return true;
    }
    const known = await checkPermission('microphone');
    const answer = known === 'denied' ? await requestPermission('microphone') : known;
    if (answer === 'denied' || answer === 'blocked') {
      showSnackBar(`Microphone permissions are ${answer}`);
    }
    return answer === 'granted' || answer === 'limited';
  } catch {
    return false;
  }
}

/** iOS shows no picture until the camera was asked for; without it the view stays empty. */
export async function askForCamera(): Promise<void> {
  if (isIOS) await requestPermission('camera').catch(() => {});
}
