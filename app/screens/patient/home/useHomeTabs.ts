import { useState } from 'react';
import { Animated } from 'react-native';
import { useSwipe } from '@/components/tabs/useSwipe';
import { type Tab, useTabLine } from '@/components/tabs/useTabLine';

const FADE_MS = 1000;

/** Which of the two tabs is shown. Its content fades in after a change. */
export function useHomeTabs() {
  const [tab, setTab] = useState<Tab>(0);
  const [opacity] = useState(() => new Animated.Value(1));
  const { line, slideTo } = useTabLine();
  const moveTo = (next: Tab) => {
    if (next === tab) return;
    setTab(next);
    slideTo(next);
    opacity.setValue(0);
    Animated.timing(opacity, { toValue: 1, duration: FADE_MS, useNativeDriver: false }).start();
  };
  const swipe = useSwipe(
    () => moveTo(1),
    () => moveTo(0),
  );
  return { tab, line, opacity, moveTo, swipe };
}
