import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { downloadFileFromPreSignedUrl } from '@/services/downloads';
import { type FileObj, isViewable } from './fileRecord';

/** Shows a stored document in the file viewer. */
export function navigateToFileViewer(
  navigation: AppNavigation,
  { type, name, preSignedUrl }: Pick<FileObj, 'type' | 'name' | 'preSignedUrl'>,
): void {
  if (!isViewable(type)) {
    showSnackBar('This specific file type cannot be viewed', palette.lightRed);
    return;
  }
  openRoute(navigation, 'FileViewer', {
    incomingURL: preSignedUrl,
    incomingType: type.toUpperCase(),
    incomingFileName: name,
  });
}

/** Saves a stored document on the device, and says whether that worked. */
export async function downloadDocument({ name, type, preSignedUrl }: FileObj): Promise<void> {
  try {
    await downloadFileFromPreSignedUrl(name, type, preSignedUrl);
    showSnackBar('File Downloaded Successfully', palette.successColor);
  } catch {
    showSnackBar('File not saved');
  }
}
