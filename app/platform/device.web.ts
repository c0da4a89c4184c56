import Constants from 'expo-constants';
import type { Device } from './device.types';
import { device } from './testDevice.web';

/** The shorter side of the smallest tablets, in points. */
const TABLET_SIDE = 600;

export const isTabletDevice: Device['isTabletDevice'] = () =>
  typeof document !== 'undefined' && Math.min(window.innerWidth, window.innerHeight) >= TABLET_SIDE;

export const deviceFacts: Device['deviceFacts'] = () => ({
  manufacturer: '',
  osName: 'Browser',
  osVersion: '',
  appVersion: Constants.expoConfig?.version ?? '',
  packageId: Constants.expoConfig?.android?.package ?? '',
});

export const exitApplication: Device['exitApplication'] = () => {
  device.record.closed = true;
  if (typeof document !== 'undefined') window.close();
};
