import type { FlashListRef } from '@shopify/flash-list';
import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';
import { useInputInView } from '@/components/useInputInView';

/** `useInputInView` for a list with inputs in its rows. */
export function useInputInRows<Row>(list: RefObject<FlashListRef<Row> | null>) {
  const { showInput, scrollProps, scrolledBy } = useInputInView();
  const { ref, onScroll } = scrollProps;
  const onLayout = () => {
    const scroll = (list.current?.getNativeScrollRef() ?? null) as ScrollView | null;
    // One that has taken another's place begins at its top.
    if (scroll !== ref.current) scrolledBy.current = 0;
    ref.current = scroll;
    showInput();
  };
  return { onLayout, onScroll };
}
