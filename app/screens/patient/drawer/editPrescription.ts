import { openRoute } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import type { Load } from '@/core/requests/useLoaded';
import { palette } from '@/core/theme';
import {
  convertToReducerObjPrescription,
  type OlderTextual,
} from '@/screens/prescription/olderSaved';
import { getVitals } from '@/services/prescription';
import { getPrescriptionRev2, viewPrescription } from '@/services/prescriptionOutput';
import { type DrawerProps, NOTHING_SAVED } from './useFiles';

const sayNotLoaded = () => showSnackBar('The prescription could not be loaded', palette.lightRed);

/** The written prescription of an appointment; nothing only when the backend says that there is none. */
export async function loadSaved(
  need: Need,
  appointment_id: string,
): Promise<OlderTextual | undefined> {
  const found = await need(() => viewPrescription({ appointment_id }), { none: NOTHING_SAVED });
  const saved = found?.prescription_data.textual;
  if (!saved) return undefined;
  const body = { appointment_id, prescription_id: saved.prescription_id };
  const reply = await need(() => getPrescriptionRev2(body), { none: NOTHING_SAVED });
  if (reply && !reply.prescription_data.textual) throw new Error('The reply holds no prescription');
  return reply?.prescription_data.textual;
}

/** Opens the editor, but never without what is stored: its next save would overwrite that. */
export async function editEPrescriptionBttnPressed(
  { appointment_id, appointment, navigation, close }: DrawerProps,
  saved: Load<OlderTextual | undefined>,
): Promise<void> {
  if (saved.face !== 'ready') {
    sayNotLoaded();
    return saved.reload();
  }
  close();
  const vitals = await ask(() => getVitals({ appointment_id }), {
    loader: 'busy',
    accept: [200, ...NOTHING_SAVED],
    say: false,
  });
  if (!vitals.ok) return sayNotLoaded();
  if (!navigation.isFocused()) return;
  openRoute(navigation, 'PrescriptionPatientDetails', {
    isFromHistory: true,
    reducerObj: convertToReducerObjPrescription(
      saved.data,
      false,
      appointment_id,
      appointment,
      false,
      vitals.reply.data?.[0],
    ),
    appointmentId: appointment_id,
    appointment,
    isFromVideo: false,
    isPreviousLoaded: saved.data !== undefined,
  });
}
