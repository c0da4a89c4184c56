import { useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { scrollToFocusedInput } from './scrollToFocusedInput';

/** For a scroll view with inputs: spread `scrollProps` on it, and call `showInput` once the keyboard is up. */
export function useInputInView() {
  const scroll = useRef<ScrollView>(null);
  const scrolledBy = useRef(0);
  const [showInput] = useState(
    () => () => scrollToFocusedInput(scroll.current, scrolledBy.current),
  );
  const scrollProps = {
    ref: scroll,
    keyboardShouldPersistTaps: 'handled',
    showsVerticalScrollIndicator: false,
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrolledBy.current = nativeEvent.contentOffset.y;
    },
  } as const;
  return { showInput, scrollProps, scrolledBy };
}
