import type { ViewProps } from 'react-native';

export interface BackButton {
  /**
   * Takes the hardware back key until the returned function is called. The newest handler is asked
   * first; one that returns true ends the press there.
   */
  onBackButton(handler: () => boolean): () => void;
  /**
   * For a modal window: the newest one has the key to itself until the returned function is called.
   * A phone's system does this by itself.
   */
  holdBackButton(onPress: () => void): () => void;
  /**
   * For the navigator: gets the presses that nobody has taken, and returns false when there is no
   * screen to go back to. On a phone the navigator listens by itself.
   */
  onUnclaimedBack(goBack: () => boolean): () => void;
  /** Spread on whatever lies over a screen: a screen reader's gesture there does what the key does. */
  backGesture: ViewProps;
}
