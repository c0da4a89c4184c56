import type { Splash } from './splash.types';
import { device } from './testDevice.web';

/** A page has no native splash screen: only the fact that it would be gone is kept. */
export const holdSplash: Splash['holdSplash'] = () => {
  device.record.splashHidden = false;
};

export const hideSplash: Splash['hideSplash'] = () => {
  device.record.splashHidden = true;
};
