import { showSnackBar } from '@/core/notices/snackbar';
import type { Need } from '@/core/requests/load';
import type { Load } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import { editErx } from '@/screens/prescription-output/prescriptionFile';
import { viewPrescription } from '@/services/prescriptionOutput';
import { type DrawerProps, NOTHING_SAVED } from './useFiles';

const NOT_LOADED = 'The prescription could not be loaded';

/** The id of an appointment's written prescription; nothing when the backend says that there is none. */
export async function loadSavedId(need: Need, appointment_id: string): Promise<string | undefined> {
  const found = await need(() => viewPrescription({ appointment_id }), { none: NOTHING_SAVED });
  return found?.prescription_data.textual?.prescription_id;
}

/** The text is read now, not when the drawer opened: a save may have reached the backend since. */
export async function editEPrescriptionBttnPressed(
  { appointment_id, appointment, navigation, close }: DrawerProps,
  savedId: Load<string | undefined>,
): Promise<void> {
  if (savedId.face !== 'ready') {
    showSnackBar(NOT_LOADED, palette.lightRed);
    return savedId.reload();
  }
  close();
  await editErx({ appointment_id, prescription_id: savedId.data }, navigation, appointment, false, {
    failureText: NOT_LOADED,
    countsPapers: false,
  });
}
