import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { isPdfOutdated, notePdfShared, OUTDATED_PDF } from '@/core/records/pdfAge';
import { type Answer, ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { getSavedPrescription } from '@/services/prescription';
import { doctorSharePrescription } from '@/services/prescriptionOutput';
import { asOneWrite } from '@/services/unanswered';
import { type PrescriptionIds, principal } from './requests';

const FAILED = 'Share Prescription Failed';
const quietly = { say: false };

function sayFailed({ ok, reply }: Answer): false {
  // What a success says of itself is no reason for a failure.
  const reason = !ok && (reply?.message || reply?.errorMessage);
  showSnackBar(reason ? String(reason) : FAILED, palette.lightRed);
  return false;
}

async function share({ appointment_id, prescription_id }: PrescriptionIds): Promise<boolean> {
  const request = { 'authorizer-principal-id': principal(), appointment_id };
  const saved = await ask(
    () => getSavedPrescription({ ...request, user_id: UserData.user_id }),
    quietly,
  );
  const newest = saved.ok && saved.reply.data?.[0];
  if (!newest) return sayFailed(saved);
  if (await isPdfOutdated(appointment_id, 'newest')) {
    return sayFailed({ ok: false, reply: OUTDATED_PDF, message: '', overtaken: false });
  }
  const id = newest.saved_prescription_id || prescription_id;
  const shared = await ask(
    () => doctorSharePrescription({ ...request, prescription_id: id }),
    quietly,
  );
  if (!shared.ok) return sayFailed(shared);
  await notePdfShared(appointment_id);
  return true;
}

/** Gives the patient the PDF that was filed last. */
export async function approveAndShare(ids: PrescriptionIds): Promise<boolean> {
  GlobalLoader.showLoader();
  const isShared = await asOneWrite(() => share(ids));
  GlobalLoader.hideLoader();
  return isShared;
}
