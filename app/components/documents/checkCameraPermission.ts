import { isIOS } from '@/core/device';
import { callCloudwatchErro } from '@/core/requests/errorReport';
import { checkPermission, requestPermission, requestPermissions } from '@/platform/permissions';
import { errorText } from './pickFile';
import { sayBlocked } from './sayBlocked';

export const logCameraIssue = (text: string) => callCloudwatchErro(text, 'camera_issue');

const BLOCKED = 'Camera permission blocked';

function reportBlocked(): void {
  sayBlocked(BLOCKED);
  logCameraIssue(BLOCKED);
}

async function askOnIOS(): Promise<void> {
  let answer = await checkPermission('camera');
  if (answer === 'unavailable') {
    logCameraIssue('This feature is not available on this device / in this context');
    return;
  }
  if (answer === 'denied') {
    answer = await requestPermission('camera');
    if (answer === 'unavailable') {
      logCameraIssue('This feature is not available (on this device / in this context)');
    }
  }
  if (answer === 'denied' || answer === 'blocked') reportBlocked();
}

async function askOnAndroid(): Promise<void> {
  const { camera } = await requestPermissions(['camera', 'storageRead', 'storageWrite']);
  if (camera !== 'granted') reportBlocked();
}

/** Makes sure that the camera may be used, and tells the user when it may not. Never rejects. */
export async function checkCameraPermission(): Promise<void> {
  try {
    await (isIOS ? askOnIOS() : askOnAndroid());
  } catch (error) {
    logCameraIssue(`${isIOS ? 'Error is :' : 'Error requesting permissions'}${errorText(error)}`);
  }
}
