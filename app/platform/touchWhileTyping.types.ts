import type { ViewProps } from 'react-native';

/** What a touch beside the input that is being typed in does to it. Both are spread on a view. */
export interface TouchWhileTyping {
  /** Its controls work and the input keeps the focus; a tap on its bare parts ends the typing. */
  pageTouches: ViewProps;
  /**
   * No touch on it takes the focus, other than one on another input. The content of a scroll view
   * inside a page needs it too: a phone doesn't scroll what lies in the view that holds the touch.
   */
  fieldTouches: ViewProps;
}
