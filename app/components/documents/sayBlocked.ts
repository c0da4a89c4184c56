import { Snackbar } from '@/core/notices/snackbar';
import { typography } from '@/core/theme';
import { openAppSettings } from '@/platform/appSettings';
import { PermissionRefused } from '@/platform/photos.types';

/** Names the permission that is missing, and leads to where it is given. */
export function sayBlocked(text: string): void {
  Snackbar.show({
    text,
    fontFamily: typography.secondary,
    duration: 5000,
    action: openAppSettings && {
      text: 'Settings',
      onPress: () => {
        Snackbar.dismiss();
        void openAppSettings?.();
      },
    },
  });
}

/** Says what a picker was refused by the user. False when it has failed for another reason. */
export function sayIfRefused(error: unknown): boolean {
  const isRefusal = error instanceof PermissionRefused;
  if (isRefusal) sayBlocked(error.message);
  return isRefusal;
}
