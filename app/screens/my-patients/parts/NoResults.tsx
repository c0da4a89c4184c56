/*
 * Shows one centred line of text, "No results found" unless the caller gives other words.
 */
import { StyleSheet } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

export function NoResults({ text = 'No results found' }: { text?: string }) {
  return <Text text={text} style={styles.text} />;
}

const styles = StyleSheet.create({
  text: { marginVertical: 40, textAlign: 'center', color: palette.brownishGrey },
});
