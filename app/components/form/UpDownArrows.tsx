import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { palette } from '@/core/theme';
import { passedByTab } from '@/platform/keyboardFocus';
import { Pressable } from '@/platform/pressable';

interface Props {
  label: string;
  disabled: boolean;
  onPress: () => void;
}

/** The pair of arrows at the right end of a field that can also be chosen from a wheel. */
export function UpDownArrows({ label, disabled, onPress }: Props) {
  const color = disabled ? palette.warmGrey14 : palette.black;
  return (
    <Pressable
      // What they choose can be typed.
      {...passedByTab}
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      hitSlop={{ left: 12, right: 12 }}
      onPress={onPress}
      style={styles.arrows}
    >
      <Icon name="chevron-up" size={ARROW} color={color} style={styles.arrow} />
      <Icon name="chevron-down" size={ARROW} color={color} style={styles.arrow} />
    </Pressable>
  );
}

const ARROW = 16;

const styles = StyleSheet.create({
  arrows: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 4,
    width: ARROW + 4,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
  },
  arrow: { height: 12, lineHeight: 12 },
});
