/** From one touch to the next. Nobody sees what has come under the finger and aims at it sooner. */
const DOUBLE_PRESS_MS = 400;
const SAME_SPOT = 20;

/** A screen reader presses without a touch: what the last one was says nothing of such a press. */
const TOUCH_LASTS_MS = 1000;

export const isTouchOver = (began: number): boolean => Date.now() - began >= TOUCH_LASTS_MS;

export interface Touch {
  timestamp: number;
  pageX: number;
  pageY: number;
}

let last: Touch = { timestamp: Number.NEGATIVE_INFINITY, pageX: 0, pageY: 0 };

/** Notes a touch, and says whether it follows the one before at once and on the same spot. */
export function followsAtOnce({ timestamp, pageX, pageY }: Touch): boolean {
  const before = last;
  last = { timestamp, pageX, pageY };
  return (
    timestamp - before.timestamp < DOUBLE_PRESS_MS &&
    Math.hypot(pageX - before.pageX, pageY - before.pageY) < SAME_SPOT
  );
}
