import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { useReducedMotion } from '@/core/reducedMotion';
import { palette } from '@/core/theme';

/** A tick from which a ring spreads, again and again. */
export function SuccessMark({ size }: { size: number }) {
  const [wave] = useState(() => new Animated.Value(0));
  const isReduced = useReducedMotion();
  useEffect(() => {
    if (isReduced) return;
    const easing = Easing.out(Easing.quad);
    const loop = Animated.loop(
      Animated.timing(wave, { toValue: 1, duration: 1800, easing, useNativeDriver: false }),
    );
    loop.start();
    return () => loop.stop();
  }, [wave, isReduced]);

  const between = (...outputRange: number[]) =>
    wave.interpolate({ inputRange: [0, 1], outputRange });
  const circle = (share: number) => ({
    width: size * share,
    height: size * share,
    borderRadius: size,
  });
  return (
    <View aria-hidden style={[styles.centred, styles.halo, circle(1)]}>
      <Animated.View
        style={[
          styles.ring,
          circle(1),
          { opacity: between(0.4, 0), transform: [{ scale: between(0.62, 1.15) }] },
        ]}
      />
      <View style={[styles.centred, styles.disc, circle(0.62)]}>
        <Icon name="check-bold" size={size * 0.36} color={palette.white} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  centred: { alignItems: 'center', justifyContent: 'center' },
  halo: { alignSelf: 'center', backgroundColor: palette.green2 },
  ring: { position: 'absolute', backgroundColor: palette.green1 },
  disc: { backgroundColor: palette.green1 },
});
