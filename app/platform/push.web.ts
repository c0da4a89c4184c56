import type { Push } from './push.types';
import { device, watchDevice } from './testDevice.web';

let isEnabled = true;

export const startPush: Push['startPush'] = ({ onOpened }) => {
  watchDevice('pushNotice', (launchUrl) => {
    if (launchUrl) onOpened(launchUrl);
  });
};

export const getPushDeviceId: Push['getPushDeviceId'] = async () =>
  '00000000-0000-4000-8000-00000000b0b0';

export const sendPushToDevice: Push['sendPushToDevice'] = async (notice) => {
  device.record.notices.push(notice);
};

export const isPushEnabled: Push['isPushEnabled'] = async () => isEnabled;

export const setPushEnabled: Push['setPushEnabled'] = async (enabled) => {
  isEnabled = enabled;
};

export const pausePush: Push['pausePush'] = () => setPushEnabled(false);
export const resumePush: Push['resumePush'] = () => setPushEnabled(true);
