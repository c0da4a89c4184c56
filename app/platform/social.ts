import { Settings } from 'react-native-fbsdk-next';
import type { Social } from './social.types';

export const startSocialSdk: Social['startSocialSdk'] = async () => {
  await Settings.setAdvertiserTrackingEnabled(true);
  Settings.initializeSDK();
};
