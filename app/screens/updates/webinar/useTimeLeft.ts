import { useEffect, useReducer } from 'react';
import { getMillisecondsFromDateStr } from './timing';

/** Milliseconds until a webinar's start, anew each second until it has come; NaN without one. */
export function useTimeLeft(start: string | undefined): number {
  const [, tick] = useReducer((count: number) => count + 1, 0);
  const left = getMillisecondsFromDateStr(start) - Date.now();
  const isAhead = left > 0;
  useEffect(() => {
    if (!isAhead) return;
    const timer = setInterval(tick, 1000);
    return () => clearInterval(timer);
  }, [isAhead]);
  return left;
}
