/*
 * Draws an on/off switch whose thumb slides along a track. The value belongs to the owner: a press
 * only reports the opposite value through `onToggle`, and the thumb moves once that value comes
 * back as a prop. Colours and words change at once with the value, while the thumb's left offset
 * is animated towards its new end.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Text } from '@/components/Text';
import { palette, typography } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  value: boolean;
  /**
   * Without it the switch is disabled and only shows its value.
   */
  onToggle?: (value: boolean) => void;
  style?: StyleProp<ViewStyle>;
  trackOnStyle?: StyleProp<ViewStyle>;
  trackOffStyle?: StyleProp<ViewStyle>;
  thumbOnStyle?: StyleProp<ViewStyle>;
  thumbOffStyle?: StyleProp<ViewStyle>;
  /** Words inside the track, for on and for off; they make it wider. */
  words?: readonly [on: string, off: string];
  accessibilityLabel?: string;
}

const OFF = -0.5;
const TRACK = 50;
const TRACK_WITH_WORDS = 70;

export function Switch({
  value,
  onToggle,
  style,
  trackOnStyle,
  trackOffStyle,
  thumbOnStyle,
  thumbOffStyle,
  words,
  accessibilityLabel,
}: Props) {
  const width = words ? TRACK_WITH_WORDS : TRACK;
  // The offset counts from inside the track's border, so the thumb of 25 and two borders of 1 are
  // taken off: 50 - 27 = 23, and 23 + 25 fills the inner 48. With words it is 70 - 27 = 43.
  const target = value ? width - 27 : OFF;
  // Made once, at the first target, so a switch that mounts as on does not slide there.
  const [left] = useState(() => new Animated.Value(target));

  useEffect(() => {
    // `left` is a layout property, which the native driver cannot animate.
    const slide = Animated.timing(left, {
      toValue: target,
      duration: 300,
      easing: Easing.out(Easing.circle),
      useNativeDriver: false,
    });
    slide.start();
    // A value that flips midway stops the old slide, and the next one starts from where the thumb
    // is.
    return () => slide.stop();
  }, [left, target]);

  return (
    <Pressable
      accessibilityRole="switch"
      accessibilityLabel={accessibilityLabel ?? words?.[value ? 0 : 1]}
      aria-checked={value}
      disabled={!onToggle}
      hitSlop={9}
      style={style}
      onPress={() => onToggle?.(!value)}
    >
      <View
        style={[
          styles.track,
          { width },
          value ? styles.on : styles.off,
          value ? trackOnStyle : trackOffStyle,
        ]}
      >
        {words && (
          <Text style={[styles.word, value ? styles.wordOn : styles.wordOff]}>
            {words[value ? 0 : 1]}
          </Text>
        )}
        <Animated.View style={[styles.thumb, { left }, value ? thumbOnStyle : thumbOffStyle]} />
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  track: {
    height: 27,
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 18.75,
    borderColor: 'rgba(0, 0, 0, 0.1)',
  },
  on: { backgroundColor: palette.switchActive },
  off: { backgroundColor: palette.switchInActive },
  thumb: {
    position: 'absolute',
    width: 25,
    height: 25,
    borderWidth: 1,
    borderRadius: 12.5,
    borderColor: 'rgba(0, 0, 0, 0.1)',
    backgroundColor: palette.white,
    boxShadow: '1px 2px 2px rgba(0, 0, 0, 0.2)',
  },
  word: { fontSize: 12, fontFamily: typography.secondary },
  wordOn: { marginLeft: 10 },
  wordOff: { alignSelf: 'flex-end', marginRight: 8 },
});
