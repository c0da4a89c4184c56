import { useEffect, useRef } from 'react';
import { Snackbar } from '@/core/notices/snackbar';
import { useAppSelector } from '@/core/store/hooks';
import { palette, typography } from '@/core/theme';
import { transferText } from './transferText';

/** Keeps a snackbar up while files are sent or reports fetched. It draws nothing itself. */
export function FileUploadIndicator() {
  const count = useAppSelector((state) => state.UploadFileReducer.count);
  const downloadCount = useAppSelector((state) => state.UploadFileReducer.downloadCount);
  const shown = useRef<number | undefined>(undefined);

  useEffect(() => {
    const text = transferText(count, downloadCount);
    const timer = setTimeout(() => {
      if (text) {
        shown.current = Snackbar.show({
          text,
          duration: 'indefinite',
          backgroundColor: palette.successColor,
          fontFamily: typography.secondary,
        });
      } else if (shown.current !== undefined) {
        // Another screen's message may have taken its place: only the own one goes.
        Snackbar.dismiss(shown.current);
        shown.current = undefined;
      }
    }, 100);
    // Shown after its transfer has ended, it would take the place of the message about that.
    return () => clearTimeout(timer);
  }, [count, downloadCount]);

  return null;
}
