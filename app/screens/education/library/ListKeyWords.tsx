import { ScrollView, StyleSheet } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { twoDigits } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import type { PEMKeywordRecord } from '../records';

interface Choice {
  selectedItem: string;
  onPress: (title: string) => void;
}

export function Keyword({ selectedItem, onPress, title, count }: Choice & PEMKeywordRecord) {
  const isSelected = title === selectedItem;
  const label = `${title} (${twoDigits(count ?? 0)})`;
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={label}
      aria-checked={isSelected}
      hitSlop={{ top: 6, bottom: 6 }}
      style={({ pressed }) => [styles.chip, isSelected && styles.chosen, pressed && styles.pressed]}
      onPress={() => onPress(title)}
    >
      <Text variant="strong" style={{ color: isSelected ? palette.white : palette.primary }}>
        {label}
      </Text>
    </Pressable>
  );
}

interface Props extends Choice {
  list: PEMKeywordRecord[];
  isTransparent?: boolean;
}

export function ListKeyWords({ list, isTransparent = false, ...choice }: Props) {
  if (list.length === 0) return null;
  return (
    <ScrollView
      horizontal
      accessibilityRole="radiogroup"
      accessibilityLabel="Keywords"
      showsHorizontalScrollIndicator={false}
      style={[styles.strip, !isTransparent && styles.white]}
      contentContainerStyle={[styles.chips, !isTransparent && styles.below]}
    >
      {list.map(({ title, count }) => (
        <Keyword key={title} title={title} count={count} {...choice} />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  white: { backgroundColor: palette.white },
  chips: { gap: 8, paddingHorizontal: 16, paddingBottom: 4 },
  below: { paddingTop: 16 },
  chip: {
    height: 32,
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: palette.primary,
    backgroundColor: palette.lightPrimary,
  },
  chosen: { backgroundColor: palette.primary },
  pressed: { opacity: 0.7 },
});
