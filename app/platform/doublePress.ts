import type { DoublePress } from './doublePress.types';
import { isStrayTouch } from './systemWindow';
import { followsAtOnce } from './touchPairs';

/** A screen reader presses without a touch: what the last one was says nothing of such a press. */
const TOUCH_LASTS_MS = 1000;

let second = { is: false, at: 0 };

export const notedTouches: DoublePress['notedTouches'] = {
  // Asked for every touch, in modal windows too. To take the second one here would end the scrolling
  // of all lists below for as long as the finger is down, so the controls ignore it themselves.
  onStartShouldSetResponderCapture: ({ nativeEvent }) => {
    second = { is: followsAtOnce(nativeEvent), at: Date.now() };
    return isStrayTouch();
  },
};

export const isSecondPress: DoublePress['isSecondPress'] = () =>
  second.is && Date.now() - second.at < TOUCH_LASTS_MS;
