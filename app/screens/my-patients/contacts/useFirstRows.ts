import { useMemo, useState } from 'react';

const STEP = 100;

/**
 * Props for a list that holds the first rows, and more as their end comes near. A list lays out all
 * rows that it is given whenever they change, which with thousands is felt at every typed letter.
 */
export function useFirstRows<Row>(rows: readonly Row[]) {
  const [count, setCount] = useState(STEP);
  return {
    data: useMemo(() => rows.slice(0, count), [rows, count]),
    onEndReached: () => setCount(Math.min(count, rows.length) + STEP),
    onEndReachedThreshold: 2,
  };
}
