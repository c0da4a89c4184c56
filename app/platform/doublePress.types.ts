import type { ViewProps } from 'react-native';

export interface DoublePress {
  /** Spread on the root: notes each touch, and takes only those that nobody can have meant. */
  notedTouches: ViewProps;
  /**
   * Whether what is being pressed is hit by the second half of a double press. It was aimed at what
   * stood there before, and would land on whatever has come under the finger.
   */
  isSecondPress(): boolean;
  /** When the finger or the key that presses now came down: what has come up since didn't cover it. */
  pressedAt(): number;
}
