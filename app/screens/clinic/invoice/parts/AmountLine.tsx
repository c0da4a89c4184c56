/*
 * Draws a label and its amount on one line and lets a screen reader speak them as a single phrase.
 * The label takes the free width, which pushes the amount to the right edge.
 */
import { StyleSheet, View } from 'react-native';
import { Text, type TextVariant } from '@/components/Text';
import { palette } from '@/core/theme';
import type { SummaryLine } from '../summary';

const tones = { saving: { color: palette.green }, refund: { color: palette.red2 } };

export function AmountLine({
  label,
  value,
  tone,
  variant,
}: SummaryLine & { variant?: TextVariant }) {
  // Stays undefined without a tone, which leaves the text its usual colour.
  const color = tone && tones[tone];
  return (
    <View accessible accessibilityLabel={`${label} ${value}`} style={styles.line}>
      <Text variant={variant} style={[styles.label, color]} text={label} />
      <Text variant={variant} style={color} text={value} />
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  label: { flex: 1 },
});
