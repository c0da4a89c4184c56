import { useEffect, useRef } from 'react';
import { shallowEqual, useSelector, useDispatch as useStoreDispatch } from 'react-redux';
import { AppEventBus, type BusListener } from '@/core/eventBus';
import type { Action } from './action';
import type { RootState } from './store';

export const useAppSelector = useSelector.withTypes<RootState>();

/** Some fields of a slice, for a component that isn't to be drawn again when the others change. */
export function useFields<Slice extends keyof RootState, Name extends keyof RootState[Slice]>(
  slice: Slice,
  ...names: Name[]
): Pick<RootState[Slice], Name> {
  return useAppSelector((state) => {
    const fields = {} as Pick<RootState[Slice], Name>;
    for (const name of names) fields[name] = state[slice][name];
    return fields;
  }, shallowEqual);
}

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
