import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';

/** Covers a sheet, or a part of a screen, while it waits. The application's loader lies under sheets. */
export function Veil() {
  return (
    <View style={[StyleSheet.absoluteFill, styles.veil]} onStartShouldSetResponder={() => true}>
      <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
    </View>
  );
}

const styles = StyleSheet.create({
  veil: {
    zIndex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: `${palette.white}99`,
  },
});
