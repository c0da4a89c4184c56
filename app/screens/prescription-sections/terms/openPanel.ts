import type { ViewStyle } from 'react-native';
import { palette } from '@/core/theme';

/**
 * A list that has opened below its field. It takes room of its own: so the page can bring all of it
 * above the keyboard, and on Android it scrolls, which nothing does that hangs out of its parent.
 */
export const openPanel: ViewStyle = {
  marginTop: 6,
  borderRadius: 4,
  backgroundColor: palette.white,
  boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
};
