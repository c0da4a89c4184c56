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

/**
 * For an input with units: its arrow keys step through them while Alt is held. Without it, a key that was
 * meant to lead to the next value would make pounds of the kilograms.
 */
export const unitKeys = (previous?: () => void, next?: () => void) => ({
  'aria-keyshortcuts': 'Alt+ArrowUp Alt+ArrowDown',
  onKeyPress(event: TextInputKeyPressEvent) {
    const { nativeEvent } = event;
    const step = { ArrowUp: previous, ArrowDown: next }[nativeEvent.key];
    if (!step || !('altKey' in nativeEvent && nativeEvent.altKey)) return;
    event.preventDefault();
    step();
  },
});

interface Props {
  side: 'left' | 'right';
  /** What is measured. */
  of: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  iconStyle?: StyleProp<TextStyle>;
}

/**
 * One of the two arrows that step through the units of a measurement. Tab leads from value to value, and
 * the input has its `unitKeys`.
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
