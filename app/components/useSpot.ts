import { useRef, useState } from 'react';
import type { View } from 'react-native';

export interface Spot {
  top: number;
  left: number;
  width: number;
}

/** Where a view lies in the window, for what floats there in a window of its own. */
export function useSpot() {
  const view = useRef<View>(null);
  const [spot, setSpot] = useState<Spot>();
  const [measure] = useState(
    () => () =>
      view.current?.measure((_x, _y, width, _height, left, top) => setSpot({ top, left, width })),
  );
  return { spot, measure, spotProps: { ref: view, collapsable: false, onLayout: measure } };
}
