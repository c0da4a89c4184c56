import { useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { useReducedMotion } from '@/core/reducedMotion';

export type Tab = 0 | 1;

/** How long the line slides, and the content gives way. */
export const SWITCH_MS = 500;

/** The line that marks the chosen heading: at 0 under the first, at 1 under the second. */
export function useTabLine() {
  const [line] = useState(() => new Animated.Value(0));
  const isReduced = useReducedMotion();
  const isMounted = useRef(true);

  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
      line.stopAnimation();
    };
  }, [line]);

  /** A slide that the next one overtakes ends at once, and its end counts. */
  const slideTo = (tab: Tab, onEnd?: () => void) => {
    Animated.timing(line, {
      toValue: tab,
      duration: isReduced ? 0 : SWITCH_MS,
      useNativeDriver: false,
    }).start(() => {
      if (isMounted.current) onEnd?.();
    });
  };
  return { line, slideTo };
}
