import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSwipe } from '@/components/tabs/useSwipe';
import { emptyFunction } from '@/core/notices/snackbar';

interface Props {
  onSwipeLeft?: () => void;
  onSwipeRight?: () => void;
  children: ReactNode;
}

/** Feels swipes to the sides, where somebody wants to know of them. */
export function SwipeArea({ onSwipeLeft, onSwipeRight, children }: Props) {
  if (!onSwipeLeft && !onSwipeRight) return children;
  return (
    <Swipeable onSwipeLeft={onSwipeLeft} onSwipeRight={onSwipeRight}>
      {children}
    </Swipeable>
  );
}

function Swipeable({ onSwipeLeft, onSwipeRight, children }: Props) {
  const handlers = useSwipe(onSwipeLeft ?? emptyFunction, onSwipeRight ?? emptyFunction);
  return <View {...handlers}>{children}</View>;
}
