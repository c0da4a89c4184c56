import { useEffect, useState } from 'react';

/**
 * The value once it has stood still for so long, such as a search text when the typing rests. With
 * no time it follows at once: `useSettled(text, text ? 500 : 0)` clears a search without a wait.
 */
export function useSettled<Value extends string | number | boolean | undefined>(
  value: Value,
  milliseconds: number,
): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    if (milliseconds === 0) return setSettled(value);
    const timer = setTimeout(() => setSettled(value), milliseconds);
    return () => clearTimeout(timer);
  }, [value, milliseconds]);
  return milliseconds === 0 ? value : settled;
}
