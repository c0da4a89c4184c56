import { useEffect, useRef } from 'react';
import { Keyboard } from 'react-native';

const finishers = new Set<() => void>();

/**
 * For a field that has something left to do when it loses the focus. A phone reports that too late
 * for a save, or never when the screen closes. `finish` does nothing when nothing is left.
 */
export function useFinishTyping(finish: () => void): void {
  const newest = useRef(finish);
  newest.current = finish;
  useEffect(() => {
    const finisher = () => newest.current();
    finishers.add(finisher);
    return () => void finishers.delete(finisher);
  }, []);
}

/** Dismisses the keyboard. What was typed is in the prescription when this returns. */
export function finishTyping(): void {
  for (const finish of [...finishers]) finish();
  Keyboard.dismiss();
}
