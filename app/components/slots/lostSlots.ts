import { useEffect, useRef, useState } from 'react';
import { AppEventBus } from '@/core/eventBus';
import type { AppNavigation } from '@/core/navigation/navigate';
import { useBusEvent } from '@/core/store/hooks';

const kSlotLost = 'SlotLost';

/** Somebody else has got a slot that a list below still shows as free. */
export const reportLostSlot = (): void => AppEventBus.emit(kSlotLost);

/** Rises when a screen with slots is to ask for them anew: at once, or when it is on top again. */
export function useLostSlots(navigation: AppNavigation): number {
  const [turn, setTurn] = useState(0);
  const isStale = useRef(false);
  const refresh = () => {
    if (!isStale.current || !navigation.isFocused()) return;
    isStale.current = false;
    setTurn((before) => before + 1);
  };
  useBusEvent(kSlotLost, () => {
    isStale.current = true;
    refresh();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it reads nothing that changes
  useEffect(() => navigation.addListener('focus', refresh), [navigation]);
  return turn;
}
