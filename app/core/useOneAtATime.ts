import { useRef } from 'react';

/** Runs a job unless the one before is still running: a second press can come before the loader does. */
export function useOneAtATime(): (job: () => Promise<unknown>) => Promise<void> {
  const isRunning = useRef(false);
  return async (job) => {
    if (isRunning.current) return;
    isRunning.current = true;
    try {
      await job();
    } finally {
      isRunning.current = false;
    }
  };
}
