/*
 * Draws a round badge with upper-case letters or a tick, hidden from screen readers, so the name
 * has to be given beside it.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

interface Props {
  letters: string;
  /**
   * Above 44 the letters use the `figure` variant; 44 itself still uses `secondary`.
   */
  size?: number;
  /** A tick stands in place of the letters. */
  isPicked?: boolean;
  color?: string;
}

/** The circle before the name of a patient or a group. */
export function Initials({ letters, size = 40, isPicked = false, color = palette.navyTwo }: Props) {
  // Half the size as radius makes the circle: 40 gives 20.
  const circle = { width: size, height: size, borderRadius: size / 2 };
  return (
    <View aria-hidden style={[styles.circle, circle, isPicked && styles.picked]}>
      {isPicked ? (
        <Icon name="check-bold" size={20} />
      ) : (
        <Text variant={size > 44 ? 'figure' : 'secondary'} style={{ color }}>
          {letters.toUpperCase()}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.lightPrimary1,
  },
  picked: { backgroundColor: palette.primary },
});
