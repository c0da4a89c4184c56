import type { Ref } from 'react';
import type { View, ViewProps } from 'react-native';

export interface DoublePress {
  /**
   * Spread on a view whose content moves when it is pressed. The second half of a double press would
   * land on whatever has come under the finger, such as the next row's bin: there it does nothing.
   */
  singlePresses: ViewProps & { ref?: Ref<View> };
}
