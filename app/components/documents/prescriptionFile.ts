import type { AppNavigation } from '@/core/navigation/navigate';
import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { uploadEPres, uploadManualPres } from '@/core/records/sharePrescription';
import { ask } from '@/core/requests/ask';
import { actingUserId, UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { palette } from '@/core/theme';
import { downloadFileFromPreSignedUrl } from '@/services/downloads';
import { doctorSharePrescription } from '@/services/prescriptionOutput';
import type { ServiceReply } from '@/services/request';
import { afterLast } from './fileRecord';
import { navigateToFileViewer } from './openDocument';
import { prescribingDoctor } from './prescribingDoctor';

/** A prescription or another stored file, as a row of the backend's lists with the list's own fields. */
export interface PrescriptionFileItem {
  /** The viewer's title and the stem of the downloaded file's name. */
  name: string;
  presigned_url: string;
  [field: string]: any;
}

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

export async function downloadFileFromUrl(item: PrescriptionFileItem): Promise<void> {
  GlobalLoader.showLoader();
  const isSaved = await downloadFileFromPreSignedUrl(
    item.name,
    typeOf(item),
    item.presigned_url,
  ).then(
    () => true,
    () => false,
  );
  GlobalLoader.hideLoader();
  if (isSaved) showSnackBar('File Downloaded Successfully', palette.successColor);
  else showSnackBar('File not download', palette.lightRed);
}

function share(item: PrescriptionFileItem): Promise<ServiceReply> {
  const isStaff = UserData.user_type?.toLowerCase() === 'staff';
  const user_id = actingUserId() ?? '';
  if (item.doc_type === 'rx') {
    const { isAdminDoctor } = AppStore.getState().ClinicModuleReducer;
    return uploadManualPres(
      item.appointment_id,
      {
        title: item.doc_title || item.document_title,
        data: item.document_path,
        size: item.file_size,
        docId: item.prescription_id || item.document_id,
      },
      user_id,
      prescribingDoctor(UserData, isAdminDoctor, item.doctor_id),
      true,
      true,
    );
  }
  if (!item.saved_prescription_id) {
    return uploadEPres(item.appointment_id, UserData, item.prescription_id);
  }
  return doctorSharePrescription({
    'authorizer-principal-id': { user_id, user_type: isStaff ? '4' : '1' },
    appointment_id: item.appointment_id,
    prescription_id: item.saved_prescription_id,
  });
}

/** Sends a prescription that is finished to the patient once more. */
export async function sharePrescription(
  item: PrescriptionFileItem,
  callBackAfterShare?: () => void,
): Promise<void> {
  const answer = await ask(() => share(item), { loader: 'busy' });
  if (!answer.ok) return;
  showSnackBar('Prescription Shared Successfully', palette.successColor);
  callBackAfterShare?.();
}
