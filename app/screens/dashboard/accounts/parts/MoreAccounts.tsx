import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { PagesState } from '../AccountPages';

interface Props extends Pick<PagesState, 'isLoading' | 'hasFailed'> {
  onRetry: () => void;
}

/** Below the last account on show: others are on their way, or could not be loaded. */
export function MoreAccounts({ isLoading, hasFailed, onRetry }: Props) {
  if (isLoading) {
    return (
      <ActivityIndicator
        size="large"
        color={palette.primary}
        accessibilityLabel="Loading"
        style={styles.spinner}
      />
    );
  }
  if (!hasFailed) return null;
  return (
    <View style={styles.box}>
      <Text>More accounts could not be loaded</Text>
      <Button
        variant="secondary"
        title="Try Again"
        style={styles.button}
        textStyle={styles.label}
        onPress={onRetry}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  spinner: { marginTop: 24 },
  box: { alignItems: 'center', gap: 12, paddingTop: 24 },
  button: { height: 40, paddingHorizontal: 24 },
  label: { fontSize: 15 },
});
