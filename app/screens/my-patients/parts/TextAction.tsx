/*
 * Draws a row of words, with an optional icon in the same colour, that acts as a button at least
 * 44 high and fades while pressed.
 */
import { StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title: string;
  /**
   * Called without the press event, so a function with optional parameters of its own can be
   * handed in directly.
   */
  onPress: () => void;
  icon?: IconName;
  /** For a screen reader, where the title alone doesn't say enough. */
  label?: string;
  color?: string;
  disabled?: boolean;
}

/** Words to press, with or without an icon before them. */
export function TextAction({ title, onPress, icon, label, disabled, ...look }: Props) {
  // Being disabled wins over the caller's colour: with `color` set, a disabled action is still
  // `warmGrey5`.
  const color = disabled ? palette.warmGrey5 : (look.color ?? palette.navyTwo);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label ?? title.trim()}
      disabled={disabled}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => onPress()}
    >
      {icon && <Icon name={icon} size={22} color={color} />}
      <Text variant="strong" text={title} style={{ color }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  pressed: { opacity: 0.6 },
});
