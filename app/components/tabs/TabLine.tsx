import { Animated, StyleSheet } from 'react-native';
import { palette } from '@/core/theme';

/** Marks one of two headings: `at` 0 the first, at 1 the second. */
export function TabLine({ at }: { at: Animated.Value }) {
  const left = at.interpolate({ inputRange: [0, 1], outputRange: ['0%', '50%'] });
  return <Animated.View pointerEvents="none" style={[styles.line, { left }]} />;
}

const styles = StyleSheet.create({
  line: {
    position: 'absolute',
    bottom: 0,
    width: '50%',
    height: 2,
    backgroundColor: palette.indicator,
  },
});
