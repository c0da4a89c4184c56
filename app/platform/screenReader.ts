import { AccessibilityInfo } from 'react-native';
import type { ScreenReader } from './screenReader.types';

/** iOS knows no live regions, and Android hears only of changes within one that is there already. */
export const announce: ScreenReader['announce'] = (text) =>
  AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });

export const readFrom: ScreenReader['readFrom'] = (text) => {
  if (text) AccessibilityInfo.sendAccessibilityEvent(text, 'focus');
};
