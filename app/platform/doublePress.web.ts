import type { DoublePress } from './doublePress.types';
import { followsAtOnce, isTouchOver } from './touchPairs';

let isSecond = false;
let began = 0;

/** A browser counts a mouse's clicks on one spot itself, but not the touches of a finger. */
function follow(event: Event): void {
  if (event.type !== 'click') began = Date.now();
  if (event instanceof PointerEvent && event.type === 'pointerdown') {
    const { pointerType, timeStamp: timestamp, pageX, pageY } = event;
    isSecond = pointerType === 'touch' && followsAtOnce({ timestamp, pageX, pageY });
  } else if (event instanceof MouseEvent) {
    if (event.detail > 1) isSecond = true;
    if (event.detail === 0) isSecond = false;
  } else {
    // A key.
    isSecond = false;
  }
}

if (typeof window !== 'undefined') {
  for (const name of ['pointerdown', 'mousedown', 'click', 'keydown']) {
    window.addEventListener(name, follow, true);
  }
}

export const notedTouches: DoublePress['notedTouches'] = {};

export const isSecondPress: DoublePress['isSecondPress'] = () => isSecond;

export const pressedAt: DoublePress['pressedAt'] = () => (isTouchOver(began) ? Date.now() : began);
