import { afterLast } from '@/components/documents/fileRecord';
import { navigateToFileViewer } from '@/components/documents/openDocument';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { printIncomingFile } from '@/core/records/print';
import { Newest } from '@/core/requests/ask';
import { type Need, runLoad } from '@/core/requests/load';
import { palette } from '@/core/theme';
import { convertToReducerObjPrescription } from '@/screens/prescription/olderSaved';
import { downloadFileFromPreSignedUrl } from '@/services/downloads';
import { getPrescriptionRev2, viewPrescription } from '@/services/prescriptionOutput';
import { callShareApi } from './files/sharing';
import { NO_PRESCRIPTION, textualOf, vitalsOf } from './files/stored';
import type { FileAppointment, PrescriptionFileItem } from './files/types';

export type { FileAppointment, PrescriptionFileItem } from './files/types';

/** Lets the sheet that offered the printing go before the system's own comes. */
const SHEET_GONE_MS = 100;

const typeOf = (item: PrescriptionFileItem): string =>
  afterLast(
    item.doctor_saved_e_prescription_url ||
      item.doctor_e_prescription_url ||
      item.document_path ||
      '',
    '.',
  );

export const ViewPrescription = (item: PrescriptionFileItem, navigation: AppNavigation): void =>
  navigateToFileViewer(navigation, {
    type: typeOf(item).toLowerCase(),
    name: item.name,
    preSignedUrl: item.presigned_url,
  });

export function printPrescription(item: PrescriptionFileItem): void {
  const isPdf = typeOf(item).toLowerCase() === 'pdf';
  setTimeout(() => printIncomingFile(item.presigned_url, isPdf), SHEET_GONE_MS);
}

export async function downloadFileFromUrl(item: PrescriptionFileItem): Promise<void> {
  GlobalLoader.showLoader();
  const isSaved = await downloadFileFromPreSignedUrl(
    item.name,
    typeOf(item).replace(/[^a-z\d]/gi, ''),
    item.presigned_url,
  ).then(
    () => true,
    () => false,
  );
  GlobalLoader.hideLoader();
  if (isSaved) showSnackBar('File Downloaded Successfully', palette.successColor);
  else showSnackBar('File not download', palette.lightRed);
}

/** Several requests under one loader. The first that fails ends them, and is said. */
async function inOneGo<Data>(steps: (need: Need) => Promise<Data>, newest = new Newest()) {
  GlobalLoader.showLoader();
  const outcome = await runLoad(newest, steps);
  if (!outcome) return undefined;
  GlobalLoader.hideLoader();
  if (!outcome.ok) showSnackBar(outcome.failure.message, palette.lightRed);
  return outcome.ok ? outcome.data : undefined;
}

export async function sharePrescription(
  item: PrescriptionFileItem,
  callBackAfterShare?: () => void,
): Promise<void> {
  if (!(await inOneGo((need) => callShareApi(need, item)))) return;
  showSnackBar('Prescription Shared Successfully', palette.successColor);
  callBackAfterShare?.();
}

const opening = new Newest();

/** Opens the older editor: on the item's prescription, or on a blank form when it names none. */
export async function editErx(
  item: Pick<PrescriptionFileItem, 'appointment_id' | 'prescription_id'>,
  navigation: AppNavigation,
  appointment: FileAppointment | undefined,
  isFromMyPatientsDetail: boolean,
): Promise<void> {
  const { appointment_id = '', prescription_id } = item;
  const loaded = await inOneGo(async (need) => {
    const reply = await need(
      () =>
        prescription_id
          ? getPrescriptionRev2({ appointment_id, prescription_id })
          : viewPrescription({ appointment_id }),
      { none: [NO_PRESCRIPTION] },
    );
    const reducerObj = convertToReducerObjPrescription(
      reply && prescription_id ? textualOf(reply) : {},
      false,
      appointment_id,
      appointment,
      isFromMyPatientsDetail,
      await vitalsOf(need, { appointment_id }),
    );
    return { reducerObj, isPreviousLoaded: reply !== undefined };
  }, opening);
  if (!loaded || !navigation.isFocused()) return;
  openRoute(navigation, 'PrescriptionPatientDetails', {
    ...loaded,
    isFromHistory: true,
    appointmentId: appointment_id,
    appointment,
    isFromVideo: false,
  });
}
