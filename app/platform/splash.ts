import { hide, preventAutoHideAsync } from 'expo-splash-screen';
import type { Splash } from './splash.types';

export const holdSplash: Splash['holdSplash'] = () => {
  preventAutoHideAsync().catch(() => {});
};

export const hideSplash: Splash['hideSplash'] = hide;
