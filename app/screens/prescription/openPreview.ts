import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { GlobalLoader } from '@/core/notices/loaders';
import { FAILURE_TEXT, showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { applyEditorSettings, readEditorSettings, settingsOf } from './editorSettings';
import { type Opening, openPrescription } from './hub/openPrescription';

/** Goes straight to the preview of a stored prescription, also when its time for editing is over. */
export async function openPreview(
  navigation: AppNavigation,
  opening: Omit<Opening, 'isCreate'>,
): Promise<void> {
  GlobalLoader.showLoader();
  const opened = await openPrescription({ ...opening, isCreate: false });
  const settings =
    opened && (settingsOf(opened.getUserSettingsResp) ?? (await readEditorSettings()));
  GlobalLoader.hideLoader();
  if (!opened || !navigation.isFocused()) return;
  // Without them the page would lack sections that the doctor prints.
  if (!settings) return showSnackBar(FAILURE_TEXT, palette.lightRed);
  applyEditorSettings(settings);
  openRoute(navigation, 'EPriscriptionSettingScreen');
}
