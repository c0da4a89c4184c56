import type { View } from 'react-native';

/**
 * Takes the keyboard's focus into a dialog that is drawn on the page, and keeps it from what lies
 * behind. The answer gives it back to where it was.
 */
export type HoldFocus = (dialog: View | null) => () => void;
