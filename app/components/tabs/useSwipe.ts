import { useRef, useState } from 'react';
import { type GestureResponderHandlers, PanResponder } from 'react-native';
import { dropStrayClick } from '@/platform/strayClick';

/** From here on a touch is a swipe and no longer a tap. */
const START = 12;
const FAR = 40;
const FAST = 0.3;

/** Recognises swipes to the sides; spread the handlers on the view that should feel them. */
export function useSwipe(onLeft: () => void, onRight: () => void): GestureResponderHandlers {
  const newest = useRef({ onLeft, onRight });
  newest.current = { onLeft, onRight };
  const [recogniser] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        Math.abs(dx) > START && Math.abs(dx) > 2 * Math.abs(dy),
      onPanResponderRelease: (_, { dx, vx }) => {
        dropStrayClick();
        if (Math.abs(dx) < FAR && Math.abs(vx) < FAST) return;
        if (dx < 0) newest.current.onLeft();
        else newest.current.onRight();
      },
    }),
  );
  return recogniser.panHandlers;
}
