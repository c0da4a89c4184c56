import { Linking } from 'react-native';
import type { Links } from './links.types';

export const watchIncomingUrls: Links['watchIncomingUrls'] = (listener) => {
  const subscription = Linking.addEventListener('url', listener);
  return () => subscription.remove();
};

export const getLaunchUrl: Links['getLaunchUrl'] = () => Linking.getInitialURL();

export const canOpenUrl: Links['canOpenUrl'] = (url) => Linking.canOpenURL(url);

export const openUrl: Links['openUrl'] = async (url) => {
  await Linking.openURL(url);
};
