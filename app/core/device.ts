import { Dimensions, Platform, StatusBar } from 'react-native';
import { isTabletDevice } from '@/platform/device';

const window = Dimensions.get('window');

export const isIOS = Platform.OS === 'ios';
export const isTablet = isTabletDevice();

/** The window's measures and the status bar's height. They change: read them at each use. */
export let screenWidth = window.width;
export let screenHeight = window.height;
/** Android only. */
export let statusBarHeight = StatusBar.currentHeight;

/** The system is steered by swipes; no navigation bar takes room at the bottom of the screen. */
export let isGestureEnabled = true;

export function setScreenWidth(width: number | '' | undefined): void {
  if (width) screenWidth = width;
}

export function setScreenHeight(height: number | '' | undefined): void {
  if (height) screenHeight = height;
}

export function setStatusBarHeight(height: number | '' | undefined): void {
  if (height) statusBarHeight = height;
}

/** Takes how much room the system keeps for itself at the bottom of the screen. */
export function setNavigationBar(height: number): void {
  isGestureEnabled = isIOS || height < (statusBarHeight ?? 0);
}
