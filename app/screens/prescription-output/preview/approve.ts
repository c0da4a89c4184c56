import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { Newest } from '@/core/requests/ask';
import { runLoad } from '@/core/requests/load';
import { palette } from '@/core/theme';
import { asOneWrite } from '@/services/unanswered';
import { presentFile } from '../files/sharing';
import { isObjection } from '../pdfAge';
import type { PrescriptionIds } from './requests';

type Outcome = 'shared' | 'outdated' | 'failed';

/** Gives the patient the PDF that was filed last, unless the prescription was changed meanwhile. */
export async function approveAndShare(ids: PrescriptionIds): Promise<Outcome> {
  const { appointment_id, prescription_id } = ids;
  const ofVisit = { doc_type: 'erx', appointment_id, saved_prescription_id: prescription_id };
  const newest = { name: '', presigned_url: '', ...ofVisit };
  const share = () =>
    runLoad(new Newest(), (need) => presentFile(need, newest, { isSharing: true }));
  GlobalLoader.showLoader();
  const outcome = await asOneWrite(share);
  GlobalLoader.hideLoader();
  if (outcome?.ok) return 'shared';
  const reply = outcome?.failure.reply;
  const reason = reply?.message || reply?.errorMessage || 'Share Prescription Failed';
  showSnackBar(String(reason), palette.lightRed);
  return isObjection(reply) ? 'outdated' : 'failed';
}
