import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { palette } from '@/core/theme';

/** Stands where the content of a tab will be. */
export function ContentSpinner() {
  return (
    <View style={styles.room}>
      <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
    </View>
  );
}

const styles = StyleSheet.create({
  room: { height: 300, justifyContent: 'center', alignItems: 'center' },
});
