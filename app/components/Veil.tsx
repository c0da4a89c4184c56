import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';

interface Props {
  /** For a whole screen: it darkens it, and dialogs that follow it lie on top. */
  isDark?: boolean;
}

/** Covers a sheet, or a part of a screen, while it waits. The application's loader lies under sheets. */
export function Veil({ isDark = false }: Props) {
  return (
    <View
      style={[StyleSheet.absoluteFill, styles.veil, isDark && styles.dark]}
      onStartShouldSetResponder={() => true}
    >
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
  dark: { zIndex: 0, backgroundColor: 'rgba(0, 0, 0, 0.6)' },
});
