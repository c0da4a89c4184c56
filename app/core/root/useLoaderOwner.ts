import type { NavigationContainerRef } from '@react-navigation/native';
import { useRef } from 'react';
import { LOADER_EVENT } from '@/core/notices/loaders';
import { endWait } from '@/core/notices/waiting';
import { useBusEvent } from '@/core/store/hooks';

type Navigator = Pick<NavigationContainerRef<any>, 'getRootState'>;

/**
 * Remembers over which screen the plain loader came up. The returned function is for each change of the
 * stack: when somebody has gone back from that screen, its loader goes too. A screen that gave way to a
 * new one has handed its loader on.
 */
export function useLoaderOwner(navigator: Navigator): () => void {
  /** The screen and those below it, when the loader came up. */
  const stack = useRef<string[]>([]);
  const keys = () => navigator.getRootState()?.routes.map(({ key }) => key) ?? [];
  useBusEvent(LOADER_EVENT, ({ isVisible }: { isVisible: boolean }) => {
    stack.current = isVisible ? keys() : [];
  });
  return () => {
    const owner = stack.current.at(-1);
    const now = keys();
    if (!owner || now.includes(owner) || !stack.current.includes(now.at(-1) ?? '')) return;
    endWait();
  };
}
