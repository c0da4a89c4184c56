import type { DoublePress } from './doublePress.types';

/** From one touch to the next. Nobody sees what has come under the finger and aims at it sooner. */
const DOUBLE_PRESS_MS = 300;
const SAME_SPOT = 20;

/** One for all views: the second touch may land on the screen that the first has opened. */
let pressed = { timestamp: Number.NEGATIVE_INFINITY, pageX: 0, pageY: 0 };

export const singlePresses: DoublePress['singlePresses'] = {
  onStartShouldSetResponderCapture: ({ nativeEvent: { timestamp, pageX, pageY } }) => {
    const isSecond =
      timestamp - pressed.timestamp < DOUBLE_PRESS_MS &&
      Math.hypot(pageX - pressed.pageX, pageY - pressed.pageY) < SAME_SPOT;
    if (!isSecond) pressed = { timestamp, pageX, pageY };
    return isSecond;
  },
};
