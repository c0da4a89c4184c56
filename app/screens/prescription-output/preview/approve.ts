import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { type Answer, ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { getSavedPrescription } from '@/services/prescription';
import { doctorSharePrescription } from '@/services/prescriptionOutput';
import { asOneWrite } from '@/services/unanswered';
import { checkPdf, isObjection } from '../pdfAge';
import { type PrescriptionIds, principal } from './requests';

const FAILED = 'Share Prescription Failed';
const quietly = { say: false };

type Outcome = 'shared' | 'outdated' | 'failed';

function sayFailed({ ok, reply }: Answer): Outcome {
  // What a success says of itself is no reason for a failure.
  const reason = !ok && (reply?.message || reply?.errorMessage);
  showSnackBar(reason ? String(reason) : FAILED, palette.lightRed);
  return isObjection(reply) ? 'outdated' : 'failed';
}

async function share({ appointment_id, prescription_id }: PrescriptionIds): Promise<Outcome> {
  const request = { 'authorizer-principal-id': principal(), appointment_id };
  const saved = await ask(
    () => getSavedPrescription({ ...request, user_id: UserData.user_id }),
    quietly,
  );
  const newest = saved.ok && saved.reply.data?.[0];
  if (!newest) return sayFailed(saved);
  const check = await ask(() => checkPdf(newest), quietly);
  if (!check.ok) return sayFailed(check);
  const id = newest.saved_prescription_id || prescription_id;
  const shared = await ask(
    () => doctorSharePrescription({ ...request, prescription_id: id }),
    quietly,
  );
  return shared.ok ? 'shared' : sayFailed(shared);
}

/** Gives the patient the PDF that was filed last, unless the prescription was changed meanwhile. */
export async function approveAndShare(ids: PrescriptionIds): Promise<Outcome> {
  GlobalLoader.showLoader();
  const outcome = await asOneWrite(() => share(ids));
  GlobalLoader.hideLoader();
  return outcome;
}
