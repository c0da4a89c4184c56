import type { Social } from './social.types';

export const startSocialSdk: Social['startSocialSdk'] = async (appId) => {
  if (!appId) return;
  // Loading the package sets its native modules up, and without an id they end the application.
  const { Settings } = await import('react-native-fbsdk-next');
  await Settings.setAdvertiserTrackingEnabled(true);
  Settings.initializeSDK();
};
