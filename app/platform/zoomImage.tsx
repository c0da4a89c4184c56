import { Image, StyleSheet, View } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import type { ZoomImageProps } from './zoomImage.types';
import { limitShift, limitZoom, zoomAfterDoubleTap } from './zoomRules';

const styles = StyleSheet.create({
  view: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
});

export function ZoomImage(props: ZoomImageProps) {
  const { uri, width, height, minZoom = 1, maxZoom = 3, zoomStep = 1, inset = 0 } = props;
  const limits = { minZoom, maxZoom, zoomStep };
  const zoom = useSharedValue(1);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const start = useSharedValue({ zoom: 1, x: 0, y: 0 });

  const remember = () => {
    'worklet';
    start.value = { zoom: zoom.value, x: x.value, y: y.value };
  };
  const shiftTo = (toX: number, toY: number) => {
    'worklet';
    x.value = limitShift(toX, width * zoom.value, width - 2 * inset);
    y.value = limitShift(toY, height * zoom.value, height - 2 * inset);
  };

  const pinch = Gesture.Pinch()
    .onStart(remember)
    .onUpdate(({ scale }) => {
      zoom.value = limitZoom(start.value.zoom * scale, limits);
      shiftTo(x.value, y.value);
    });
  const pan = Gesture.Pan()
    .onStart(remember)
    .onUpdate(({ translationX, translationY }) =>
      shiftTo(start.value.x + translationX, start.value.y + translationY),
    );
  const doubleTap = Gesture.Tap()
    .numberOfTaps(2)
    .onEnd(() => {
      const next = zoomAfterDoubleTap(zoom.value, limits);
      zoom.value = withTiming(next);
      x.value = withTiming(limitShift(x.value, width * next, width - 2 * inset));
      y.value = withTiming(limitShift(y.value, height * next, height - 2 * inset));
    });

  const moved = useAnimatedStyle(() => ({
    transform: [{ translateX: x.value }, { translateY: y.value }, { scale: zoom.value }],
  }));

  return (
    <GestureDetector gesture={Gesture.Simultaneous(pinch, pan, doubleTap)}>
      <View style={[styles.view, { padding: inset }, props.style]}>
        <Animated.View style={moved}>
          <Image
            source={{ uri }}
            style={{ width, height }}
            resizeMode="contain"
            accessible
            accessibilityRole="image"
            accessibilityLabel={props.accessibilityLabel}
            onLoad={props.onLoad}
            onError={props.onError}
          />
        </Animated.View>
      </View>
    </GestureDetector>
  );
}
