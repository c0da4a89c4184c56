import {
  afterLast,
  type FileObj,
  getFileObj,
  type PickedFile,
} from '@/components/documents/fileRecord';
import { UPLOAD_ERROR, uploadFileToS3Bucket } from '@/components/documents/sendDocument';
import { countFile, releaseFile } from '@/components/documents/upload';
import { showSnackBar } from '@/core/notices/snackbar';
import { ToastRef } from '@/core/notices/toast';
import { ask, Newest } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { practiceFiles } from '@/screens/prescription/files';
import { SET_UPLOADED_FILES } from '@/screens/prescription/slice';
import type { RxFileItem } from '@/screens/prescription/types';
import { fetchingDocument, uploadDocumentsDoctor, uploadFiles } from '@/services/appointments';
import { deleteUploadedDocument } from '@/services/prescriptionOutput';

/** After this the upload indicator has gone, which would have taken the message with it. */
const AFTER_INDICATOR_MS = 200;
/** Beside success, the codes by which the backend says that there is nothing. */
const LISTED = [200, 204, 504, 511];

const listings = new Newest();
const quiet = { say: false };

/** An upload outlives its step: by its end another patient's prescription may be open. */
const isOpen = (appointmentId: string) => currentPrescription().appointment_id === appointmentId;

/** Lists the appointment's files into its prescription. False when that failed: the list stays. */
export async function fetchFiles(appointment_id: string): Promise<boolean> {
  if (!isOpen(appointment_id)) return true;
  const { ok, reply, overtaken } = await ask(
    (cancelToken) => fetchingDocument({ appointment_id, cancelToken }),
    { ...quiet, accept: LISTED, newest: listings },
  );
  if (ok && isOpen(appointment_id)) {
    put(SET_UPLOADED_FILES, practiceFiles(Array.isArray(reply.data) ? reply.data : []));
  }
  return ok || overtaken;
}

/** The signed form, the file itself, its registration. */
async function send(file: FileObj, appointment_id: string): Promise<boolean> {
  const wanted = { user_type: 'doctor', use_case: 'upload-prescription-rev1' };
  const signed = await ask(
    () => uploadFiles({ doc_title: file.name, file_size: file.size, ...wanted }),
    quiet,
  );
  if (!signed.ok) return false;
  const registration = await ask(async () => {
    const form = signed.reply.response;
    await uploadFileToS3Bucket(form, file);
    const document = {
      appointment_id,
      document_path: form.fields.key,
      document_title: file.name,
      document_size: file.size,
      uploader_type: '1',
      uploader_id: UserData.user_id,
      uploader_source: 'app',
    };
    return uploadDocumentsDoctor({ appointment_id, notification_sent: true, docs: [document] });
  }, quiet);
  return registration.ok;
}

const failedEntry = ({ name, size, uri = '' }: FileObj, appointment_id: string): RxFileItem => ({
  document_id: '',
  appointment_id,
  document_title: name,
  document_path: uri,
  file_size: size,
  created_at: '',
  uploader_name: '',
  uploaded_by: 'Doctor',
  presigned_url: uri,
  presigned_url_view: uri,
  extension: afterLast(name || uri, '.').toLowerCase(),
  name,
  isValidFile: false,
});

/** A file that could not be stored stands in the list as failed, until the next listing. */
export async function uploadAllFiles(picked: PickedFile, appointmentId: string): Promise<void> {
  const file = getFileObj(picked);
  countFile();
  const isStored = await send(file, appointmentId);
  releaseFile();
  if (isStored) {
    const say = () => showSnackBar('File Uploaded Successfully', palette.successColor, true);
    setTimeout(say, AFTER_INDICATOR_MS);
    await fetchFiles(appointmentId);
    return;
  }
  if (isOpen(appointmentId)) {
    const { uploadedFiles } = currentPrescription();
    put(SET_UPLOADED_FILES, [...uploadedFiles, failedEntry(file, appointmentId)]);
  }
  ToastRef?.show(UPLOAD_ERROR);
}

export async function deleteDocument(file: RxFileItem): Promise<void> {
  const { appointment_id, uploadedFiles } = currentPrescription();
  if (!file.isValidFile) {
    const others = uploadedFiles.filter((other) => other !== file);
    return put(SET_UPLOADED_FILES, others);
  }
  const { document_id, document_path } = file;
  const { ok } = await ask(() => deleteUploadedDocument({ document_id, document_path }), {
    fallback: 'File delete failed',
  });
  if (!ok) return;
  showSnackBar('File deleted successfully', palette.successColor);
  await fetchFiles(appointment_id);
}
