import { GlobalLoader } from '../../core/loaders';
import { showSnackBar } from '../../core/snackbar';
import { palette } from '../../core/theme';

/**
 * Covers the screen with the bouncing loader until the work has ended, however it ends: nobody logs
 * in twice.
 */
export async function whileBusy(work: () => Promise<void>): Promise<void> {
  GlobalLoader.showBouncingLoader();
  try {
    await work();
  } catch {
    showSnackBar('Something went wrong', palette.NVRDarkRed);
  } finally {
    GlobalLoader.hideBouncingLoader();
  }
}
