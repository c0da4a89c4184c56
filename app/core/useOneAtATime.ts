import { useRef } from 'react';

/** Runs a job unless the one before is still running: a second press can come before the loader does. */
export function useOneAtATime() {
  const isRunning = useRef(false);
  return async <Result>(job: () => Promise<Result>): Promise<Result | undefined> => {
    if (isRunning.current) return undefined;
    isRunning.current = true;
    try {
      return await job();
    } finally {
      isRunning.current = false;
    }
  };
}
