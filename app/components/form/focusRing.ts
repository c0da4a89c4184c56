import type { ViewStyle } from 'react-native';
import { palette } from '@/core/theme';

/** Makes the one-point border of a field two points thick while the field has the focus. */
export const focusRing = (color: string = palette.primary): ViewStyle => ({
  borderColor: color,
  boxShadow: `0px 0px 0px 1px ${color}`,
});
