import { useState } from 'react';
import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';

type Work = () => Promise<void>;

/**
 * Does one thing at a time and drops what is asked for meanwhile: a second tap can come before the
 * loader covers the screen.
 */
export function useOneAtATime(): (work: Work) => Promise<void> {
  const [run] = useState(() => {
    let isRunning = false;
    return async (work: Work) => {
      if (isRunning) return;
      isRunning = true;
      try {
        await work();
      } finally {
        isRunning = false;
      }
    };
  });
  return run;
}

/** Covers the screen with the bouncing loader until the work has ended, however it ends. */
export function useWhileBusy(): (work: Work) => Promise<void> {
  const run = useOneAtATime();
  return (work) =>
    run(async () => {
      GlobalLoader.showBouncingLoader();
      try {
        await work();
      } catch {
        showSnackBar('Something went wrong', palette.NVRDarkRed);
      } finally {
        GlobalLoader.hideBouncingLoader();
      }
    });
}
