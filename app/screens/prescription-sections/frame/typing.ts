import { useEffect, useRef } from 'react';
import { Keyboard } from 'react-native';

interface Typing {
  finish: () => void;
  /** Puts what is half typed into the prescription, and gives what takes it back. */
  lend?: () => (() => void) | undefined;
}

const fields = new Set<{ current: Typing }>();

/**
 * For a field that has something left to do when it loses the focus. A phone reports that too late
 * for a save, or never when the screen closes. `finish` does nothing when nothing is left. A field whose
 * letters are in the prescription only then lends them to a save in mid-word.
 */
export function useFinishTyping(finish: Typing['finish'], lend?: Typing['lend']): void {
  const newest = useRef<Typing>({ finish });
  newest.current = { finish, lend };
  useEffect(() => {
    fields.add(newest);
    return () => void fields.delete(newest);
  }, []);
}

/** Dismisses the keyboard. What was typed is in the prescription when this returns. */
export function finishTyping(): void {
  for (const { current } of [...fields]) current.finish();
  Keyboard.dismiss();
}

/** For a save while the doctor looks elsewhere, and may come back to go on with the word. */
export function inMidWord<Result>(save: () => Result): Result {
  const returns = [...fields].map(({ current }) => current.lend?.());
  try {
    return save();
  } finally {
    for (const takeBack of returns) takeBack?.();
  }
}
