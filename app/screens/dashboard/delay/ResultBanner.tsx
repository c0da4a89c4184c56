import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { useReducedMotion } from '@/core/reducedMotion';
import { palette, typography } from '@/core/theme';
import { announce } from '@/platform/screenReader';
import type { DelayResult } from './useMarkDelay';

const SLIDE_MS = 1000;

/** Comes down from the top edge and says how the marking went. */
export function ResultBanner({ result, name }: { result: DelayResult; name: string }) {
  const { top } = useInsets();
  const isReduced = useReducedMotion();
  const isDone = result === 'success';
  const said = isDone ? 'Mark Delay is Successful for ' : 'Something went wrong';
  useEffect(() => announce(isDone ? said + name : said), [isDone, said, name]);
  // Notched screens have the larger inset.
  const place = top > 24 ? 60 : 40;
  const [offset] = useState(() => new Animated.Value(isReduced ? place : 0));
  useEffect(() => {
    const slide = Animated.timing(offset, {
      toValue: place,
      duration: isReduced ? 0 : SLIDE_MS,
      useNativeDriver: false,
    });
    slide.start();
    return () => slide.stop();
  }, [offset, place, isReduced]);
  return (
    <Animated.View
      accessibilityRole="alert"
      accessibilityLiveRegion="assertive"
      style={[styles.banner, { top: offset }]}
    >
      <Icon
        name={isDone ? 'check-circle' : 'close-circle'}
        color={isDone ? palette.green1 : palette.red2}
      />
      <Text style={styles.text}>
        {said}
        {isDone && <Text style={styles.name}>{name}</Text>}
      </Text>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    maxWidth: '90%',
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: palette.whiteTwo,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  text: { flexShrink: 1 },
  name: { fontFamily: typography.tertiary },
});
