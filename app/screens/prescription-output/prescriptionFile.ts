import { afterLast } from '@/components/documents/fileRecord';
import { navigateToFileViewer } from '@/components/documents/openDocument';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { whileWaiting } from '@/core/notices/waiting';
import { printIncomingFile } from '@/core/records/print';
import { Newest } from '@/core/requests/ask';
import { type Need, runLoad } from '@/core/requests/load';
import { palette } from '@/core/theme';
import { storedVitals } from '@/screens/prescription/vitalsSaving';
import { convertToReducerObjPrescription } from '@/screens/prescription-older/saved';
import {
  afterOlderSaves,
  resumed,
  stillUnsaved,
  wasStored,
} from '@/screens/prescription-older/saving';
import { downloadFileFromPreSignedUrl } from '@/services/downloads';
import { getPrescriptionRev2, viewPrescription } from '@/services/prescriptionOutput';
import { asOneWrite } from '@/services/unanswered';
import { callShareApi, outdatedBy } from './files/sharing';
import { holdsOnlyPapers, NO_PRESCRIPTION, type TextReply, textualOf } from './files/stored';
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

/** The list may be from before a change: its PDF would bring the old dose to whoever reads it. */
async function isCurrent(item: PrescriptionFileItem): Promise<boolean> {
  const reason = await outdatedBy(item);
  if (reason) showSnackBar(String(reason.message), palette.lightRed);
  return !reason;
}

export async function ViewPrescription(
  item: PrescriptionFileItem,
  navigation: AppNavigation,
): Promise<void> {
  if (!(await isCurrent(item)) || !navigation.isFocused()) return;
  navigateToFileViewer(navigation, {
    type: typeOf(item).toLowerCase(),
    name: item.name,
    preSignedUrl: item.presigned_url,
  });
}

export async function printPrescription(item: PrescriptionFileItem): Promise<void> {
  if (!(await isCurrent(item))) return;
  const isPdf = typeOf(item).toLowerCase() === 'pdf';
  setTimeout(() => printIncomingFile(item.presigned_url, isPdf), SHEET_GONE_MS);
}

export async function downloadFileFromUrl(item: PrescriptionFileItem): Promise<void> {
  if (!(await isCurrent(item))) return;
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
async function inOneGo<Data>(
  steps: (need: Need) => Promise<Data>,
  newest = new Newest(),
  failureText?: string,
) {
  GlobalLoader.showLoader();
  const outcome = await whileWaiting(runLoad(newest, steps));
  if (!outcome) return undefined;
  GlobalLoader.hideLoader();
  if (!outcome.ok) showSnackBar(failureText ?? outcome.failure.message, palette.lightRed);
  return outcome.ok ? outcome.data : undefined;
}

export async function sharePrescription(
  item: PrescriptionFileItem,
  callBackAfterShare?: () => void,
): Promise<void> {
  if (!(await asOneWrite(() => inOneGo((need) => callShareApi(need, item))))) return;
  showSnackBar('Prescription Shared Successfully', palette.successColor);
  callBackAfterShare?.();
}

const opening = new Newest();

interface EditManner {
  /** Said in place of the failure's own text. */
  failureText?: string;
  /** Whether the first written prescription counts as an edit when there is one on paper. */
  countsPapers?: boolean;
}

type StoredErx = Pick<PrescriptionFileItem, 'appointment_id' | 'prescription_id'>;

/**
 * What the older editor opens on: what it still holds, else what is stored once all saves of the visit have
 * ended, and a blank form only when it has nothing. Without an answer there is nothing to open, which is said.
 */
export async function readErx(
  { appointment_id = '', prescription_id }: StoredErx,
  appointment: FileAppointment | undefined,
  isFromMyPatientsDetail: boolean,
  { failureText, countsPapers = true }: EditManner = {},
) {
  const read = (): Promise<TextReply> =>
    prescription_id
      ? getPrescriptionRev2({ appointment_id, prescription_id })
      : viewPrescription({ appointment_id });
  const load = async (need: Need) => {
    const unsaved = await stillUnsaved(appointment_id);
    // What the backend lacks is newer than its copy, which can't be had on a lost line.
    if (unsaved) {
      const opening = { isFromMyPatientsDetail, isFromVideoCall: false };
      const reducerObj = resumed(unsaved, { ...opening, showSessionExtensionPopUp: false });
      return { reducerObj, isPreviousLoaded: wasStored(appointment_id) };
    }
    const reply = await need(() => afterOlderSaves(appointment_id, read), {
      none: [NO_PRESCRIPTION],
    });
    const isUnwritten = !reply || (!prescription_id && holdsOnlyPapers(reply));
    const reducerObj = convertToReducerObjPrescription(
      isUnwritten ? {} : textualOf(reply),
      false,
      appointment_id,
      appointment,
      isFromMyPatientsDetail,
      await storedVitals({ appointment_id }),
    );
    return { reducerObj, isPreviousLoaded: countsPapers ? reply !== undefined : !isUnwritten };
  };
  return inOneGo(load, opening, failureText);
}

export async function editErx(
  item: StoredErx,
  navigation: AppNavigation,
  appointment: FileAppointment | undefined,
  isFromMyPatientsDetail: boolean,
  manner?: EditManner,
): Promise<void> {
  const loaded = await readErx(item, appointment, isFromMyPatientsDetail, manner);
  if (!loaded || !navigation.isFocused()) return;
  openRoute(navigation, 'PrescriptionPatientDetails', {
    ...loaded,
    isFromHistory: true,
    appointmentId: item.appointment_id ?? '',
    appointment,
    isFromVideo: false,
  });
}
