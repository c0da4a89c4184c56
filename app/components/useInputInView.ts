import { useEffect, useRef, useState } from 'react';
import {
  Keyboard,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native';
import { scrollToFocusedInput } from './scrollToFocusedInput';

/**
 * For a scroll view with inputs: spread `scrollProps` on it. The input in use comes into view when the keyboard makes
 * the view lower, and again once the keyboard is up: an iPhone may say only after the first which input is in use.
 */
export function useInputInView() {
  const scroll = useRef<ScrollView>(null);
  const scrolledBy = useRef(0);
  const [showInput] = useState(
    () => () => scrollToFocusedInput(scroll.current, scrolledBy.current),
  );
  useEffect(() => {
    const arrival = Keyboard.addListener('keyboardDidShow', showInput);
    return () => arrival.remove();
  }, [showInput]);
  const scrollProps = {
    ref: scroll,
    onLayout: showInput,
    keyboardShouldPersistTaps: 'handled',
    showsVerticalScrollIndicator: false,
    scrollEventThrottle: 16,
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      scrolledBy.current = nativeEvent.contentOffset.y;
    },
  } as const;
  return { showInput, scrollProps, scrolledBy };
}
