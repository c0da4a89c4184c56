import { useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { useReducedMotion } from '@/core/reducedMotion';
import { useIsMounted } from '@/core/useIsMounted';

export type Tab = 0 | 1;

/** How long the line slides, and the content gives way. */
export const SWITCH_MS = 500;

/** The line that marks the chosen heading: at 0 under the first, at 1 under the second. */
export function useTabLine() {
  const [line] = useState(() => new Animated.Value(0));
  const isReduced = useReducedMotion();
  const isMounted = useIsMounted();
  useEffect(() => () => line.stopAnimation(), [line]);

  /** A slide that the next one overtakes ends at once, and its end counts. */
  const slideTo = (tab: Tab, onEnd?: () => void) => {
    Animated.timing(line, {
      toValue: tab,
      duration: isReduced ? 0 : SWITCH_MS,
      useNativeDriver: false,
    }).start(() => {
      if (isMounted()) onEnd?.();
    });
  };
  return { line, slideTo };
}
