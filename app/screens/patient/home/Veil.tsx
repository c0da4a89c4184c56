import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';

/** Covers the home, and no screen that lies over it, while it loads. */
export const Veil = () => (
  <View style={styles.veil}>
    <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
  </View>
);

const styles = StyleSheet.create({
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
});
