import { showSnackBar } from '@/core/notices/snackbar';
import { ToastRef } from '@/core/notices/toast';
import { AppStore } from '@/core/store/store';
import { DEC_FILES_COUNT, INC_FILES_COUNT } from '@/core/store/uploadSlice';
import { palette } from '@/core/theme';
import type { FileObj } from './fileRecord';
import {
  sendDocument,
  UPLOAD_ERROR,
  type UploadContext,
  type UploadOutcome,
  type UploadSteps,
} from './sendDocument';

/** After this the running indicator has gone, which would have taken the message with it. */
const AFTER_INDICATOR_MS = 200;
const REFUSAL_DELAY_MS = 500;

/** The indicator shows how many files are counted. Each counted file is released once. */
export const countFile = () => AppStore.dispatch({ type: INC_FILES_COUNT });
export const releaseFile = () => AppStore.dispatch({ type: DEC_FILES_COUNT });

const saySuccess = ({ isDoctor }: UploadContext) =>
  showSnackBar(
    isDoctor ? 'Prescription Uploaded Successfully' : 'File Uploaded Successfully',
    palette.successColor,
    true,
  );

type Failure = Extract<UploadOutcome, { isFiled: false }>;

/** A refused registration is told a little later, when the sheet it came from has gone. */
function sayFailure({ step, refusal }: Failure, say: (text: string) => void): void {
  if (step !== 'registration' || !refusal) say(refusal || UPLOAD_ERROR);
  else setTimeout(() => say(refusal), REFUSAL_DELAY_MS);
}

interface DrawerSteps extends UploadSteps {
  say: (text: string) => void;
  /** The backend has taken the document or refused it. */
  onAnswer?: (isFiled: boolean) => void;
}

/** Uploads a file that is counted already, and says how it ended. */
export async function uploadCounted(
  file: FileObj,
  context: UploadContext,
  { say, onAnswer, ...steps }: DrawerSteps,
): Promise<void> {
  const outcome = await sendDocument(file, context, steps);
  releaseFile();
  if (outcome.isFiled) {
    setTimeout(() => saySuccess(context), AFTER_INDICATOR_MS);
    onAnswer?.(true);
    return;
  }
  if (outcome.step === 'registration' && outcome.refusal) onAnswer?.(false);
  sayFailure(outcome, say);
}

/** Uploads a file that was looked at first. The viewer has closed by then. */
export async function uploadPreviewed(
  file: FileObj,
  context: UploadContext,
  refreshMyCard?: unknown,
): Promise<void> {
  countFile();
  const outcome = await sendDocument(file, context);
  releaseFile();
  if (outcome.isFiled) {
    setTimeout(() => saySuccess(context), AFTER_INDICATOR_MS);
    if (context.isDoctor && typeof refreshMyCard === 'function') refreshMyCard();
  } else if (outcome.step === 'storage') ToastRef?.show(uploadErrorText(outcome.error));
  else sayFailure(outcome, (text) => ToastRef?.show(text));
}

/** What went wrong with a file, without the tag of the client's error class. */
export function uploadErrorText(error: unknown): string {
  const text = typeof error === 'string' ? error : String((error as Error)?.message ?? '');
  const [tag] = /\[\w+: /.exec(text) ?? [];
  const reason = tag ? text.replace(tag, '').replace(']', '') : text;
  return reason ? `${UPLOAD_ERROR}: ${reason}` : UPLOAD_ERROR;
}
