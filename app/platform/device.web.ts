import type { Device } from './device.types';

/** The shorter side of the smallest tablets, in points. */
const TABLET_SIDE = 600;

export const isTabletDevice: Device['isTabletDevice'] = () =>
  typeof document !== 'undefined' && Math.min(window.innerWidth, window.innerHeight) >= TABLET_SIDE;

export const deviceFacts: Device['deviceFacts'] = () => {
  // Read when it is asked for: the first screen needs nothing of it.
  const { expoConfig } = (require('expo-constants') as typeof import('expo-constants')).default;
  return {
    manufacturer: '',
    osName: 'Browser',
    osVersion: '',
    appVersion: expoConfig?.version ?? '',
    packageId: expoConfig?.android?.package ?? '',
  };
};

export const exitApplication: Device['exitApplication'] = () => {};
