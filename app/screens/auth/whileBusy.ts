import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { useOneAtATime } from '@/core/useOneAtATime';

type Work = () => Promise<void>;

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
