import type { View, ViewProps } from 'react-native';

export interface KeyboardFocus {
  /**
   * Takes the keyboard's focus into a dialog that is drawn on the page, and keeps it from what lies
   * behind. The answer gives it back to where it was.
   */
  holdFocus(dialog: View | null): () => void;
  /** Lets the arrows move among the choices of a group. The answer ends that. */
  moveWithArrows(): () => void;
  /** For a control that the Tab key passes over, since the keyboard has another way to it. */
  passedByTab: ViewProps;
}
