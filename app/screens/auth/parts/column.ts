import type { ViewStyle } from 'react-native';

export const COLUMN_WIDTH = 560;

/** The one column of a login screen, in the middle of a tablet. */
export const column: ViewStyle = {
  width: '100%',
  maxWidth: COLUMN_WIDTH,
  alignSelf: 'center',
  paddingHorizontal: 24,
};
