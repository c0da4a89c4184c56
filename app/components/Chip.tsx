import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Text } from './Text';

interface Props {
  label: string;
  isSelected: boolean;
  onPress: () => void;
  /** Shown under the label, which makes the chip higher. */
  count?: number | string;
  /** Fills the chosen chip with colour. */
  isSolid?: boolean;
  /** "checkbox" where several can be chosen together. */
  role?: 'radio' | 'checkbox';
  style?: StyleProp<ViewStyle>;
}

/** One choice of a strip of filters. */
export function Chip({
  label,
  isSelected,
  onPress,
  count,
  isSolid = false,
  role = 'radio',
  style,
}: Props) {
  const hasCount = count !== undefined;
  const isFilled = isSelected && isSolid;
  const text = [isSelected && styles.chosenText, isFilled && styles.filledText];
  return (
    <Pressable
      accessibilityRole={role}
      accessibilityLabel={hasCount ? `${label} ${count}` : label}
      aria-checked={isSelected}
      hitSlop={hasCount ? undefined : { top: 6, bottom: 6 }}
      style={({ pressed }) => [
        styles.chip,
        hasCount && styles.withCount,
        isSelected && styles.chosen,
        isFilled && styles.filled,
        style,
        pressed && styles.pressed,
      ]}
      onPress={onPress}
    >
      <Text style={[hasCount ? styles.smallLabel : styles.label, text]}>{label}</Text>
      {hasCount && <Text style={styles.count}>{count}</Text>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  chip: {
    minHeight: 32,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 16,
    borderColor: palette.inactiveFilterBorder,
    backgroundColor: palette.inactiveFilter,
  },
  withCount: { minHeight: 44, borderRadius: 12 },
  chosen: { borderColor: palette.primary, backgroundColor: palette.selectedFilterBG },
  filled: { backgroundColor: palette.primary },
  pressed: { opacity: 0.7 },
  label: { fontSize: 14, lineHeight: 18 },
  smallLabel: { fontSize: 12, lineHeight: 15 },
  chosenText: { fontFamily: typography.secondary },
  filledText: { color: palette.white },
  count: { fontSize: 15, lineHeight: 18, fontFamily: typography.secondary },
});
