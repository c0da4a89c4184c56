import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { useReducedMotion } from '@/core/reducedMotion';
import { palette } from '@/core/theme';

export function PlayMark({ size }: { size: number }) {
  return (
    <View style={[styles.play, { width: size, height: size, borderRadius: size / 2 }]}>
      <Icon name="play" size={size * 0.6} color={palette.white} />
    </View>
  );
}

/** Of each bar, as parts of the picture's height. */
const heights = [0.2, 0.45, 0.75, 0.4, 1, 0.6, 0.85, 0.35, 0.6, 0.25];

interface WaveProps {
  height: number;
  isMoving?: boolean;
  color?: string;
}

/** The picture of a sound. */
export function SoundWave({ height, isMoving = false, color = palette.primary }: WaveProps) {
  const [beat] = useState(() => new Animated.Value(0));
  const isReduced = useReducedMotion();
  useEffect(() => {
    if (!isMoving || isReduced) return;
    const loop = Animated.loop(
      Animated.timing(beat, {
        toValue: 1,
        duration: 1100,
        easing: Easing.linear,
        useNativeDriver: false,
      }),
    );
    loop.start();
    return () => loop.stop();
  }, [beat, isMoving, isReduced]);

  const width = height / 16;
  return (
    <View aria-hidden style={[styles.wave, { height, gap: width * 0.7 }]}>
      {heights.map((part, index) => {
        const next = (step: number) => heights[(index + step) % heights.length];
        const outputRange = [part, next(3), next(7), part].map((each) => each * height);
        const bar = beat.interpolate({ inputRange: [0, 0.33, 0.66, 1], outputRange });
        return (
          <Animated.View
            key={index}
            style={{ width, height: bar, borderRadius: width / 2, backgroundColor: color }}
          />
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  play: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: palette.white,
    backgroundColor: palette.semiTransparent1,
  },
  wave: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
