import type { Network } from './network.types';
import { device, played, watchDevice } from './testDevice.web';

const isOnline = () => (typeof navigator === 'undefined' ? true : navigator.onLine !== false);

if (typeof document !== 'undefined') {
  window.addEventListener('online', () => device.setNetwork(true));
  window.addEventListener('offline', () => device.setNetwork(false));
}

export const isNetworkConnected: Network['isNetworkConnected'] = async () =>
  played.network === undefined ? isOnline() : played.network === true;

export const watchNetwork: Network['watchNetwork'] = (listener) => {
  const stop = watchDevice('network', listener);
  Promise.resolve().then(() =>
    listener(played.network === undefined ? isOnline() : played.network),
  );
  return stop;
};
