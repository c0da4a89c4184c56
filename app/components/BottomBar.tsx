import { StyleSheet, View, type ViewProps } from 'react-native';
import { palette } from '@/core/theme';
import { useKeepSnackbarAbove } from './notices/snackbarClearance';

export const BOTTOM_BAR_HEIGHT = 72;

interface Props extends ViewProps {
  height?: number;
}

/** Holds the next step, below whatever scrolls. The snackbar stays above it. */
export function BottomBar({ height = BOTTOM_BAR_HEIGHT, style, ...view }: Props) {
  useKeepSnackbarAbove(height);
  return <View {...view} style={[styles.bar, { minHeight: height }, style]} />;
}

const styles = StyleSheet.create({
  bar: {
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
});
