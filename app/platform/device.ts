import { applicationId, nativeApplicationVersion } from 'expo-application';
import { DeviceType, deviceType, manufacturer, osName, osVersion } from 'expo-device';
import { BackHandler } from 'react-native';
import type { Device } from './device.types';

export const isTabletDevice: Device['isTabletDevice'] = () => deviceType === DeviceType.TABLET;

export const deviceFacts: Device['deviceFacts'] = () => ({
  manufacturer: manufacturer ?? '',
  osName: osName ?? '',
  osVersion: osVersion ?? '',
  appVersion: nativeApplicationVersion ?? '',
  packageId: applicationId ?? '',
});

export const exitApplication: Device['exitApplication'] = () => BackHandler.exitApp();
