import { useEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  PanResponder,
  type PanResponderGestureState,
  Platform,
  StyleSheet,
  View,
} from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';

interface Props {
  label: string;
  /** One beyond the ends of the bar isn't shown. */
  count: number;
  min_count: number;
  max_count: number;
  initial_count: number;
  /** The lowest value that a touch can give. */
  min_limit_count: number;
  onSlideEnd: (count: number) => void;
}

const HEIGHT = 30;
const KNOB = 24;

/** On Android the page can't take a touch from the bar: a thumb that wants to scroll must not set anything. */
const isScroll = ({ dx, dy }: PanResponderGestureState) =>
  Math.abs(dy) > Math.max(10, Math.abs(dx));

/** A whole number, set by a tap or a drag on a bar. */
export function CountSlider(props: Props) {
  const { count, min_count, max_count, initial_count } = props;
  const settled = count >= min_count && count <= max_count ? count : initial_count;
  const [touched, setTouched] = useState<number>();
  const shown = touched ?? settled;

  const [position] = useState(() => new Animated.Value(shown));
  const isTouched = touched !== undefined;
  useEffect(() => {
    const manner = { duration: 200, easing: Easing.out(Easing.quad), useNativeDriver: false };
    if (isTouched) position.setValue(shown);
    else Animated.timing(position, { toValue: shown, ...manner }).start();
  }, [position, shown, isTouched]);

  const bar = useRef({ props, width: 1, startX: 0 }).current;
  bar.props = props;
  const allowed = (value: number) =>
    Math.max(bar.props.min_limit_count, Math.min(value, bar.props.max_count));

  const [touch] = useState(() => {
    const countAt = (moved: number) => {
      const { min_count: least, max_count: most } = bar.props;
      return allowed(Math.round(((most - least) * (bar.startX + moved)) / bar.width) + least);
    };
    return PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: ({ nativeEvent }) => {
        bar.startX = nativeEvent.locationX;
        setTouched(countAt(0));
      },
      onPanResponderMove: (_event, drag) =>
        setTouched(isScroll(drag) ? undefined : countAt(drag.dx)),
      onPanResponderRelease: (_event, drag) => {
        setTouched(undefined);
        if (!isScroll(drag)) bar.props.onSlideEnd(countAt(drag.dx));
      },
      // The page has taken the touch to scroll.
      onPanResponderTerminate: () => setTouched(undefined),
    });
  });

  const width = position.interpolate({
    inputRange: [min_count, max_count],
    outputRange: ['0%', '100%'],
    extrapolate: 'clamp',
  });
  return (
    <View
      {...touch.panHandlers}
      accessible
      accessibilityRole="adjustable"
      accessibilityLabel={props.label}
      // The readers of phones would make a percentage of the number.
      {...(Platform.OS === 'web'
        ? {
            'aria-valuemin': props.min_limit_count,
            'aria-valuemax': max_count,
            'aria-valuenow': shown,
          }
        : { 'aria-valuetext': String(shown) })}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={({ nativeEvent }) =>
        props.onSlideEnd(allowed(shown + (nativeEvent.actionName === 'increment' ? 1 : -1)))
      }
      style={styles.touch}
      onLayout={({ nativeEvent }) => {
        bar.width = nativeEvent.layout.width || 1;
      }}
    >
      <View style={styles.bar} pointerEvents="none">
        <Animated.View style={[styles.filled, { width }]}>
          <Text variant="strong" selectable={false} style={styles.count}>
            {shown}
          </Text>
          <View style={styles.knob} />
        </Animated.View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  touch: { height: 44, justifyContent: 'center' },
  bar: { height: HEIGHT, borderRadius: HEIGHT / 2, backgroundColor: palette.inactiveFilter },
  filled: {
    height: HEIGHT,
    minWidth: HEIGHT,
    justifyContent: 'center',
    borderRadius: HEIGHT / 2,
    backgroundColor: palette.navyTwo,
  },
  count: { textAlign: 'center', color: palette.white },
  knob: {
    position: 'absolute',
    right: (HEIGHT - KNOB) / 2,
    width: KNOB,
    height: KNOB,
    borderRadius: KNOB / 2,
    backgroundColor: palette.white,
  },
});
