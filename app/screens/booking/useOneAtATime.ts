import { useRef } from 'react';

/** Wraps what a press starts, so that further presses do nothing until it has ended. */
export function useOneAtATime(work: () => Promise<void>): () => Promise<void> {
  const isRunning = useRef(false);
  return async () => {
    if (isRunning.current) return;
    isRunning.current = true;
    try {
      await work();
    } finally {
      isRunning.current = false;
    }
  };
}
