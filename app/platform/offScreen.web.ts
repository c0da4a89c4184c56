import type { ViewStyle } from 'react-native';

/** A browser otherwise lays out and paints the whole page for each letter that is typed on it. */
export const restsOffScreen = (height: number) =>
  ({ contentVisibility: 'auto', containIntrinsicHeight: `auto ${height}px` }) as ViewStyle;

/** A flexible column measures each of its children again whenever one of them changes. */
export const plainStack = { display: 'block' } as unknown as ViewStyle;
