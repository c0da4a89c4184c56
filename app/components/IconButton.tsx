import { type Insets, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { Icon, type IconName } from './Icon';
import { Text } from './Text';

export interface IconButtonProps {
  icon: IconName;
  label: string;
  onPress?: () => void;
  /** Stands beside the icon. */
  text?: string;
  size?: number;
  /** A red dot says that something is set here. */
  isMarked?: boolean;
  disabled?: boolean;
  /** Stays as it is while the button is disabled; without one the button fades. */
  color?: string;
  /** Takes little room in a dense row; a finger still finds it. */
  isCompact?: boolean;
  hitSlop?: Insets | number;
  /** 44 by 44 unless it says otherwise. */
  style?: StyleProp<ViewStyle>;
}

export function IconButton(props: IconButtonProps) {
  const { icon, label, onPress, text, isMarked, isCompact, disabled, style } = props;
  const { size = 24, color = palette.navyTwo, hitSlop = isCompact ? 8 : undefined } = props;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={hitSlop}
      style={({ pressed }) => [
        styles.button,
        text ? styles.withText : null,
        isCompact && { width: size + 8, height: 32 },
        style,
        pressed && styles.pressed,
        disabled && !props.color && styles.disabled,
      ]}
      onPress={() => onPress?.()}
    >
      <Icon name={icon} size={size} color={color} />
      {text ? <Text variant="action" style={{ color }} text={text} /> : null}
      {isMarked && <View style={[styles.dot, isCompact && styles.compactDot]} />}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  withText: { width: 'auto', minWidth: 44, flexDirection: 'row', gap: 6 },
  pressed: { opacity: 0.6 },
  disabled: { opacity: 0.5 },
  dot: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 8,
    height: 8,
    borderRadius: 4,
    backgroundColor: palette.red2,
  },
  compactDot: { top: 2, right: 1 },
});
