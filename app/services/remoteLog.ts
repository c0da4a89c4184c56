import { isIOS } from '@/core/device';
import { deviceFacts, isTabletDevice } from '@/platform/device';
import { type CloudLog, createCloudLog } from './cloudLog';
import { maskSecrets } from './mask';
import { env } from './settings';

export interface DeviceInfoRecord {
  device_type: 'tablet' | 'mobile';
  device_manufacturer: string;
  os_version: string;
  os_name: 'ios' | 'android';
  application_type: 'Mobile';
  application_version: string;
  browser_name: '';
  browser_version: '';
}

let logger: CloudLog | undefined;

/** Records made before this, or in a build without the two keys, are dropped. */
export function initLogger(): void {
  logger = createCloudLog({
    logGroupName: env.environment === 'PROD' ? 'app-prod-logs' : 'app-dev-logs',
    logStreamName: 'app-logs',
    region: 'ap-south-1',
    accessKeyId: env.logAccessKeyId,
    secretAccessKey: env.logSecretAccessKey,
    uploadFreq: 100,
    url: env.logUrl,
  });
}

export async function deviceInfo(): Promise<DeviceInfoRecord> {
  const { manufacturer, osVersion, appVersion } = deviceFacts();
  return {
    device_type: isTabletDevice() ? 'tablet' : 'mobile',
    device_manufacturer: manufacturer,
    os_version: osVersion,
    os_name: isIOS ? 'ios' : 'android',
    application_type: 'Mobile',
    application_version: appVersion,
    browser_name: '',
    browser_version: '',
  };
}

/** Records a reply. Never fails, and nobody has to wait for it. */
export function cloudwatchSuccess(request: object, reply: unknown): Promise<void> {
  return record((deviceInof) => ({
    category: { ...request, source: 'AppUI' },
    message: extended(reply, { deviceInof, message_type: 'INFO' }),
  }));
}

/** Records a failure: of a request, or of a screen that says in `source` where it happened. */
export function cloudwatchError(source: object, message: unknown): Promise<void> {
  return record((deviceInof) => ({
    source: { ...source, source: 'AppUI', deviceInof },
    message: extended(message, { deviceInof, message_type: 'ERROR' }),
  }));
}

async function record(entry: (deviceInof: DeviceInfoRecord) => object): Promise<void> {
  if (!logger) return;
  // Writing a long reply down takes its time: who asked for the reply goes first.
  await new Promise((resolve) => setTimeout(resolve, 0));
  try {
    logger.add(JSON.stringify(entry(await deviceInfo()), maskSecrets));
  } catch {
    // The log must not disturb the work that it records.
  }
}

function extended(message: unknown, more: object): unknown {
  if (message instanceof Error) return { message: message.message, ...more };
  return typeof message === 'object' ? { ...message, ...more } : message;
}
