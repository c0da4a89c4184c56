import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { base64ArrayBuffer } from '@/core/records/print';
import { ask, isOk } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import { palette } from '@/core/theme';
import { getMyProfileRev1 } from '@/services/practice';
import {
  generatePreviewPrescription,
  getClinicProfile,
  updateClinicProfile,
  updateMyProfileRev2,
} from '@/services/prescriptionOutput';
import { clinicPreviewBody, clinicSaveBody, doctorPreviewBody, doctorSaveBody } from './bodies';
import { draftOf } from './record';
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

export const saveChangesDoctorProfile = (draft: Draft, owner: Owner) =>
  save(() => updateMyProfileRev2(doctorSaveBody(draft, owner)));

export const saveChangesClinicDoctorProfile = (draft: Draft, owner: Owner) =>
  save(() => updateClinicProfile(clinicSaveBody(draft, owner)));

async function save(call: Parameters<typeof ask>[0]): Promise<boolean> {
  const { ok } = await ask(call, { loader: 'busy', fallback: 'The profile could not be saved' });
  if (ok) showSnackBar('Profile updated successfully!', palette.successColor);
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
