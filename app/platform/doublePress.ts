import type { DoublePress } from './doublePress.types';
import { isStrayTouch } from './systemWindow';
import { followsAtOnce, isTouchOver } from './touchPairs';

let touch = { isSecond: false, at: 0 };

export const notedTouches: DoublePress['notedTouches'] = {
  // Asked for every touch, in modal windows too. To take the second one here would end the scrolling
  // of all lists below for as long as the finger is down, so the controls ignore it themselves.
  onStartShouldSetResponderCapture: ({ nativeEvent }) => {
    touch = { isSecond: followsAtOnce(nativeEvent), at: Date.now() };
    return isStrayTouch();
  },
};

export const isSecondPress: DoublePress['isSecondPress'] = () =>
  touch.isSecond && !isTouchOver(touch.at);

export const pressedAt: DoublePress['pressedAt'] = () =>
  isTouchOver(touch.at) ? Date.now() : touch.at;
