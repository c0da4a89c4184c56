import type { View } from 'react-native';

/**
 * Lets the keyboard choose among the suggestions under the input that is typed in, which keeps the focus:
 * the arrows mark one, Enter and Tab take the marked one, Escape closes. The answer ends that.
 */
export type ChooseWithKeys = (menu: View | null, close: () => void) => () => void;
