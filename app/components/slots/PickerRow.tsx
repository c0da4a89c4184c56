import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  value: string | undefined;
  placeholder: string;
  disabled?: boolean;
  onPress: () => void;
}

/** A field whose value is chosen on a page of its own. */
export function PickerRow({ value, placeholder, disabled = false, onPress }: Props) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={value ? `${placeholder}: ${value}` : placeholder}
      disabled={disabled}
      style={({ pressed }) => [styles.box, disabled && styles.disabled, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Text variant="input" numberOfLines={2} style={[styles.text, !value && styles.placeholder]}>
        {value || placeholder}
      </Text>
      <Icon name="chevron-right" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 16,
    paddingRight: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
  },
  disabled: { opacity: 0.5 },
  pressed: { backgroundColor: palette.highlightedBG },
  text: { flex: 1 },
  placeholder: { color: palette.warmGrey },
});
