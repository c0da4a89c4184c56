import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Icon } from '@/components/Icon';
import { Pressable } from '@/platform/pressable';

interface Props {
  side: 'left' | 'right';
  /** What is measured. */
  of: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
}

/** One of the two arrows that step through the units of a measurement. */
export function UnitArrow({ side, of, onPress, style, iconStyle }: Props) {
  return (
    <Pressable
      repeats
      accessibilityRole="button"
      accessibilityLabel={`${side === 'left' ? 'Previous' : 'Next'} unit of ${of}`}
      hitSlop={{ left: 12, right: 12 }}
      style={({ pressed }) => [styles.arrow, pressed && styles.pressed, style]}
      onPress={() => onPress?.()}
    >
      <Icon name={side === 'left' ? 'chevron-left' : 'chevron-right'} size={20} style={iconStyle} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  arrow: { alignSelf: 'stretch', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
