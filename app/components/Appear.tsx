import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, type ViewStyle } from 'react-native';
import { useReducedMotion } from '@/core/reducedMotion';

interface Props {
  children: ReactNode;
  /** "below" slides in from under the edge; "place" fades in where it stands. */
  from?: 'below' | 'place';
  style?: StyleProp<ViewStyle>;
  /** A screen reader leaves alone what lies beside it. */
  isModal?: boolean;
  onArrived?: () => void;
}

/** Lets its content arrive instead of jumping onto the screen. */
export function Appear({ children, from = 'place', style, isModal, onArrived }: Props) {
  const [progress] = useState(() => new Animated.Value(0));
  const isReduced = useReducedMotion();
  const slides = from === 'below' && !isReduced;
  const arrived = useRef(onArrived);
  arrived.current = onArrived;

  useEffect(() => {
    const arrival = Animated.timing(progress, {
      toValue: 1,
      duration: slides ? 250 : 200,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: false,
    });
    arrival.start(({ finished }) => finished && arrived.current?.());
    return () => arrival.stop();
  }, [progress, slides]);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: ['100%', '0%'] });
  const movement = slides ? { transform: [{ translateY }] } : { opacity: progress };
  return (
    <Animated.View accessibilityViewIsModal={isModal} style={[style, movement]}>
      {children}
    </Animated.View>
  );
}
