import { useEffect, useRef } from 'react';

/**
 * Runs the action when the screen opens, and again whenever one of the watched values has changed.
 * The action sees everything else as it is by then.
 */
export function useOnChange(watched: readonly unknown[], action: () => void): void {
  const newest = useRef(action);
  newest.current = action;
  // biome-ignore lint/correctness/useExhaustiveDependencies: the caller says what is watched
  useEffect(() => newest.current(), watched);
}

/** The same without the first run. */
export function useOnLaterChange(watched: readonly unknown[], action: () => void): void {
  const isFirst = useRef(true);
  useOnChange(watched, () => {
    if (!isFirst.current) action();
    isFirst.current = false;
  });
}
