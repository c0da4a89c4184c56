import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';

/** Covers a screen that waits for an answer, so that nothing can be pressed twice. */
export function LoadingLayer({ isShown }: { isShown: boolean }) {
  if (!isShown) return null;
  return (
    <View accessibilityRole="progressbar" accessibilityLabel="Loading" style={styles.layer}>
      <ActivityIndicator size="large" color={palette.primary} />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    zIndex: 10,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: `${palette.white}80`,
  },
});
