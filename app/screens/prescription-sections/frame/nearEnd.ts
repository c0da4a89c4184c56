import type { ScrollViewProps } from 'react-native';

/** For a scroll view that asks for more within this share of its visible height from its end. */
export const growing = (share: number, more: () => void) =>
  ({
    // Any longer, and Android may keep the last place of a fling to itself.
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent: { layoutMeasurement, contentOffset, contentSize } }) => {
      if (contentOffset.y + layoutMeasurement.height * (1 + share) >= contentSize.height) more();
    },
  }) satisfies ScrollViewProps;
