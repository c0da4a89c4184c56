import { Dimensions, Platform, StatusBar } from 'react-native';

const window = Dimensions.get('window');

export const isIOS = Platform.OS === 'ios';

/** The window's measures. They change: read them at each use. */
export let screenWidth = window.width;
export let screenHeight = window.height;

/** Android only. */
export const statusBarHeight = StatusBar.currentHeight;

/** The system is steered by swipes; no navigation bar takes room at the bottom of the screen. */
export const isGestureEnabled =
  isIOS || Dimensions.get('screen').height - window.height < (statusBarHeight ?? 0);

export function setScreenWidth(width: number | '' | undefined): void {
  if (width) screenWidth = width;
}

export function setScreenHeight(height: number | '' | undefined): void {
  if (height) screenHeight = height;
}
