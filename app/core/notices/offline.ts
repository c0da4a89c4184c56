import { palette, typography } from '@/core/theme';
import { isNetworkConnected } from '@/platform/network';
import { Snackbar } from './snackbar';

export function sayOffline(duration?: number): void {
  Snackbar.show({
    text: 'No Internet Connection',
    backgroundColor: palette.lightRed,
    fontFamily: typography.secondary,
    duration,
  });
}

/** Asks once whether there is a network, and says so when there is none. */
export async function checkNetInfo(): Promise<void> {
  if (!(await isNetworkConnected())) sayOffline();
}
