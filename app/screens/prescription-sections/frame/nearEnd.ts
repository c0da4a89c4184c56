import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';

/** Whether a list is scrolled to within this share of its visible height from its end. */
export function isNearEnd(event: NativeSyntheticEvent<NativeScrollEvent>, share: number): boolean {
  const { layoutMeasurement, contentOffset, contentSize } = event.nativeEvent;
  return contentOffset.y + layoutMeasurement.height * (1 + share) >= contentSize.height;
}
