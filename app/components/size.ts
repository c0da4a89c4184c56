import { Dimensions, PixelRatio } from 'react-native';
import { isIOS } from '@/core/device';

const window = Dimensions.get('window');

/** The window as it was when the application started; they don't follow its turns. */
export const SCREEN_WIDTH = window.width;
export const SCREEN_HEIGHT = window.height;

/** Scales a size designed for a window of 375 by 667 points to this device. */
export function normalize(size: number, based: 'width' | 'height' = 'width'): number {
  const factor = based === 'height' ? SCREEN_HEIGHT / 667 : SCREEN_WIDTH / 375;
  const rounded = Math.round(PixelRatio.roundToNearestPixel(size * factor));
  return isIOS ? rounded : rounded - 2;
}
