import type { ViewStyle } from 'react-native';

export interface OffScreen {
  /**
   * For a long column inside a scroll view: it costs nothing while it is out of sight. The height is
   * what it is taken for until it has been seen. Nothing may hang out of it.
   */
  restsOffScreen: (height: number) => ViewStyle | undefined;
  /** For a view that only stacks many children: a change in one doesn't lay out all the others. */
  plainStack: ViewStyle | undefined;
}
