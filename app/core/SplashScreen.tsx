import { useEffect, useState } from 'react';
import { Dimensions, useWindowDimensions, View } from 'react-native';
import { isTabletDevice } from '../platform/device';
import { watchNetwork } from '../platform/network';
import { ASYNC_STORAGE_CONSTANTS } from './constants';
import { setScreenHeight, setScreenWidth } from './device';
import { SET_HEIGHT_WIDTH, SET_IS_NET_CONNECTED, SET_IS_TABLET } from './deviceInfoSlice';
import { AppEventBus } from './eventBus';
import { linkTapped } from './links/linkTapped';
import { handleLogout, kLogout } from './logout';
import type { ScreenProps } from './navigate';
import { isAppOpenedFromURL, linkTappedToOpenApp } from './pendingLink';
import { restoreSession } from './restoreSession';
import { SplashNavigation } from './splashNavigation';
import { persistentStore } from './storage';
import { AppStore } from './store';
import { palette } from './theme';

/**
 * The first screen of every launch. Its listeners stay for the life of the process: they keep the
 * device facts current and carry out logouts and links long after the screen has gone.
 */
export function SplashScreen({ navigation }: ScreenProps) {
  const { width, height } = useWindowDimensions();
  const [splash] = useState(() => new SplashNavigation(navigation));

  useEffect(() => {
    AppStore.dispatch({ type: SET_IS_TABLET, payload: isTabletDevice() });
    followWindow();
    watchNetwork((isConnected) => {
      AppStore.dispatch({ type: SET_IS_NET_CONNECTED, payload: isConnected === true });
    });
    persistentStore.removeItem(ASYNC_STORAGE_CONSTANTS.DOCTOR_ACCOUNTS_TAB).catch(() => {});
    if (isAppOpenedFromURL) void linkTapped(splash);
    else void restoreSession(splash);
    AppEventBus.addListener(kLogout, (isAskedFor?: boolean) => handleLogout(splash, isAskedFor));
    AppEventBus.addListener(linkTappedToOpenApp, () => void linkTapped(splash));
  }, [splash]);

  return <View style={{ width, height, backgroundColor: palette.oceanBlue }} />;
}

function followWindow(): void {
  const record = ({ width, height }: { width: number; height: number }) =>
    AppStore.dispatch({ type: SET_HEIGHT_WIDTH, payload: { width, height } });
  record(Dimensions.get('window'));
  Dimensions.addEventListener('change', ({ window }) => {
    record(window);
    setScreenHeight(window.height);
    setScreenWidth(window.width);
  });
}
