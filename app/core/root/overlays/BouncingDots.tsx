import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useReducedMotion } from '@/core/reducedMotion';
import { palette } from '@/core/theme';

/** The motion was drawn on a page 1080 high, of which the circle shows the middle. */
const SIZE = 80;
const SCALE = SIZE / 1080;
/** Also the distance between two of them. */
const DOT = 120 * SCALE;
const RISE = 40 * SCALE;

const FRAMES = 81;
const LOOP_MS = 1350;
/** The frame at which each of the four dots starts its jump of 30 frames. */
const STARTS = [0, 9, 17, 25];

/** The curve of one jump, up and down again with soft ends. */
const JUMP = [0, 0.1, 0.35, 0.65, 0.9, 1, 0.9, 0.65, 0.35, 0.1, 0];

export function BouncingDots() {
  const [frame] = useState(() => new Animated.Value(0));
  const isStill = useReducedMotion();
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(frame, {
        toValue: FRAMES,
        duration: LOOP_MS,
        easing: Easing.linear,
        useNativeDriver: false,
      }),
    );
    loop.start();
    return () => loop.stop();
  }, [frame]);
  return (
    <View style={styles.circle}>
      {STARTS.map((start) => (
        <Animated.View key={start} style={[styles.dot, jump(frame, start, isStill)]} />
      ))}
    </View>
  );
}

function jump(frame: Animated.Value, start: number, isStill: boolean) {
  const between = (low: number, high: number) =>
    frame.interpolate({
      inputRange: JUMP.map((_, step) => start + step * 3),
      outputRange: JUMP.map((height) => low + (high - low) * height),
      extrapolate: 'clamp',
    });
  const opacity = between(0.25, 1);
  if (isStill) return { opacity };
  return { opacity, transform: [{ translateY: between(0, -RISE) }, { scale: between(0.5, 0.75) }] };
}

const styles = StyleSheet.create({
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2, backgroundColor: '#686868' },
});
