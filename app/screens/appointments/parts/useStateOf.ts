import { useState } from 'react';

/**
 * State of one appointment. A list reuses its rows: what was open for one patient must never stay
 * open for the next.
 */
export function useStateOf<Value>(
  owner: unknown,
  initial: Value,
): [value: Value, set: (value: Value) => void] {
  const [state, setState] = useState({ owner, value: initial });
  return [state.owner === owner ? state.value : initial, (value) => setState({ owner, value })];
}
