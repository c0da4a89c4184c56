import { useEffect, useRef } from 'react';
import { useSelector, useDispatch as useStoreDispatch } from 'react-redux';
import { AppEventBus, type BusListener } from '@/core/eventBus';
import type { Action } from './action';
import type { RootState } from './store';

export const useAppSelector = useSelector.withTypes<RootState>();

export const useDispatch = useStoreDispatch as () => (action: Action) => void;

/** Listens to an event of the bus while the component is mounted, with its newest listener. */
export function useBusEvent(name: string, listener: BusListener): void {
  const newest = useRef(listener);
  newest.current = listener;
  useEffect(() => {
    const subscription = AppEventBus.addListener(name, (...payload) => newest.current(...payload));
    return () => subscription.remove();
  }, [name]);
}
