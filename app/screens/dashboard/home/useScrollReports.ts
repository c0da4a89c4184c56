import { useRef } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { screenHeight } from '@/core/device';
import { useDispatch } from '@/core/store/hooks';
import { SCROLL_HEIGHT, SCROLL_REACHED_END } from '@/screens/appointments/slice';

const PACE_MS = 400;

/** Tells the store how far the page is scrolled: the doctor accounts load their pages by it. */
export function useScrollReports(isWanted: boolean) {
  const dispatch = useDispatch();
  const lastReport = useRef(0);
  return ({ nativeEvent, timeStamp }: NativeSyntheticEvent<NativeScrollEvent>) => {
    if (!isWanted || timeStamp - lastReport.current < PACE_MS) return;
    lastReport.current = timeStamp;
    const { layoutMeasurement, contentOffset, contentSize } = nativeEvent;
    const seen = layoutMeasurement.height + contentOffset.y;
    dispatch({ type: SCROLL_HEIGHT, payload: seen });
    dispatch({ type: SCROLL_REACHED_END, payload: seen >= contentSize.height - screenHeight });
  };
}
