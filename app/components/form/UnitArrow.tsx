import {
  type StyleProp,
  StyleSheet,
  type TextInputKeyPressEvent,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { Icon } from '@/components/Icon';
import { passedByTab } from '@/platform/keyboardFocus';
import { Pressable } from '@/platform/pressable';

/** Lets an input's own arrow keys step through its units. */
export function stepUnits(event: TextInputKeyPressEvent, previous?: () => void, next?: () => void) {
  const step = { ArrowUp: previous, ArrowDown: next }[event.nativeEvent.key];
  if (!step) return;
  // The cursor would jump.
  event.preventDefault();
  step();
}

interface Props {
  side: 'left' | 'right';
  /** What is measured. */
  of: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
}

/**
 * One of the two arrows that step through the units of a measurement. Tab leads from value to value; in
 * the input of one, the arrow keys change its unit.
 */
export function UnitArrow({ side, of, onPress, style, iconStyle }: Props) {
  return (
    <Pressable
      {...passedByTab}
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
