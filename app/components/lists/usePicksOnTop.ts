import { useRef } from 'react';

/**
 * The picks that stand first in a list: those that there were when it was last filled or searched. Whatever
 * is ticked since stays in its place, or the next touch would hit the row that has come under the finger.
 */
export function usePicksOnTop<Picks>(picks: Picks, filledBy: readonly unknown[]): Picks {
  const top = useRef({ picks, filledBy });
  if (filledBy.some((value, index) => value !== top.current.filledBy[index])) {
    top.current = { picks, filledBy };
  }
  return top.current.picks;
}
