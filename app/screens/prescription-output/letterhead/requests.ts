import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { base64ArrayBuffer } from '@/core/records/print';
import { ask, isOk } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import { overStored } from '@/core/requests/overStored';
import { palette } from '@/core/theme';
import { getMyProfileRev1 } from '@/services/practice';
import {
  generatePreviewPrescription,
  getClinicProfile,
  updateClinicProfile,
  updateMyProfileRev2,
} from '@/services/prescriptionOutput';
import { clinicPreviewBody, clinicSaveBody, doctorPreviewBody, doctorSaveBody } from './bodies';
import { draftOverStored } from './draftOverStored';
import { draftOf } from './record';
import { forgetDraft } from './refused';
import type { Draft, Owner } from './types';

export async function getMyProfile(need: Need, { doctor_id, staff_id }: Owner): Promise<Draft> {
  const {
    doctor_id: ownId,
    doctor_profile_details,
    doctor_hospital_details,
  } = await need((cancelToken) => getMyProfileRev1({ doctor_id, staff_id, cancelToken }));
  return draftOf(
    { doctor_id: ownId ?? doctor_id, doctor_profile_details, doctor_hospital_details },
    false,
  );
}

/** A reset asks for the layout without the clinic's own settings, and stores nothing. */
export async function hitGetClinicProfile(
  need: Need,
  { clinic_id, doctor_id }: Owner,
  isReset = false,
): Promise<Draft> {
  const custom_erx_enabled = isReset ? false : undefined;
  const reply = await need(() => getClinicProfile({ clinic_id, doctor_id, custom_erx_enabled }));
  return draftOf(reply.prescription_data, true);
}

export const readDraft = (need: Need, owner: Owner) =>
  (owner.isClinic ? hitGetClinicProfile : getMyProfile)(need, owner);

/** Saves what was changed since `shown` was read. `show` is given what is stored, and what the editor holds then. */
export async function saveChanges(
  draft: Draft,
  shown: Draft,
  owner: Owner,
  show: (stored: Draft, draft: Draft) => void,
): Promise<boolean> {
  const save = overStored(
    (need) => readDraft(need, owner),
    async (stored) => {
      const whole = draftOverStored(stored, shown, draft);
      show(stored, whole);
      const reply = await (owner.isClinic
        ? updateClinicProfile(clinicSaveBody(whole, owner))
        : updateMyProfileRev2(doctorSaveBody(whole, owner)));
      if (isOk(reply)) show(whole, whole);
      return reply;
    },
  );
  const { ok } = await ask(save, { loader: 'busy', fallback: 'The profile could not be saved' });
  if (ok) {
    forgetDraft();
    showSnackBar('Profile updated successfully!', palette.successColor);
  }
  return ok;
}

/** A sample prescription on the letterhead as it stands in the editor. */
export async function showPreview(navigation: AppNavigation, draft: Draft, { isClinic }: Owner) {
  const body = isClinic ? clinicPreviewBody(draft) : doctorPreviewBody(draft);
  const { ok, reply } = await ask(() => generatePreviewPrescription(body), {
    loader: 'busy',
    accept: (answer) => isOk(answer) && answer.data?.length > 0,
    fallback: 'The preview could not be made',
  });
  if (!ok || !navigation.isFocused()) return;
  openRoute(navigation, 'FileViewer', {
    fileData: base64ArrayBuffer(Uint8Array.from(reply.data)),
    isBase64: true,
    incomingFileName: 'Preview Prescription',
  });
}
