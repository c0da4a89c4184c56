import { Keyboard, type ViewProps } from 'react-native';

const take = () => true;

/** A touch that turns into scrolling is never released here, so the keyboard stays for it. */
export const pageTouches: ViewProps = {
  onStartShouldSetResponder: take,
  onResponderRelease: () => Keyboard.dismiss(),
};

export const fieldTouches: ViewProps = { onStartShouldSetResponder: take };
