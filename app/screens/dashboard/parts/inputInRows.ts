import type { FlashListRef } from '@shopify/flash-list';
import type { RefObject } from 'react';
import type { ScrollView } from 'react-native';
import { scrollToFocusedInput } from '@/components/scrollToFocusedInput';

/** For a list with inputs in its rows: the keyboard makes it lower, and that brings the focused one into view. */
export function showInputOf<Row>({ current: list }: RefObject<FlashListRef<Row> | null>): void {
  if (!list) return;
  const scroll = list.getNativeScrollRef() as ScrollView | null;
  scrollToFocusedInput(scroll, list.getAbsoluteLastScrollOffset());
}
