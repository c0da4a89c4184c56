import { StyleSheet } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

/** What is wrong with an entry, under it. A screen reader says it when it appears. */
export function ErrorLine({ text }: { text: string | undefined }) {
  if (!text) return null;
  return (
    <Text variant="caption" accessibilityLiveRegion="polite" style={styles.error} text={text} />
  );
}

const styles = StyleSheet.create({ error: { color: palette.red2 } });
