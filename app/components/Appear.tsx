import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, type View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '@/core/reducedMotion';
import { backGesture } from '@/platform/backButton';
import { holdFocus } from '@/platform/keyboardFocus';

interface Props {
  children: ReactNode;
  /** "below" slides in from under the edge; "place" fades in where it stands. */
  from?: 'below' | 'place';
  style?: StyleProp<ViewStyle>;
  /** A dialog that is drawn on the page: a screen reader and the keyboard leave alone what lies beside it. */
  dialog?: 'dialog' | 'alertdialog';
  /** What a screen reader calls the dialog. */
  accessibilityLabel?: string;
  onArrived?: () => void;
}

/** Lets its content arrive instead of jumping onto the screen. */
export function Appear(props: Props) {
  const { children, from = 'place', style, dialog, accessibilityLabel, onArrived } = props;
  const layer = useRef<View>(null);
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

  useEffect(() => (dialog ? holdFocus(layer.current) : undefined), [dialog]);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: ['100%', '0%'] });
  const movement = slides ? { transform: [{ translateY }] } : { opacity: progress };
  return (
    <Animated.View
      ref={layer}
      {...(dialog && { ...modal, role: dialog, accessibilityLabel })}
      style={[style, movement]}
    >
      {children}
    </Animated.View>
  );
}

const modal = {
  tabIndex: -1,
  'aria-modal': true,
  accessibilityViewIsModal: true,
  ...backGesture,
} as const;
