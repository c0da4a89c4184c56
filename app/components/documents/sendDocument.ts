import { uploadManualPres } from '@/core/records/sharePrescription';
import { type Answer, ask } from '@/core/requests/ask';
import { actingUserId, UserData, type UserRecord } from '@/core/session/userData';
import { uploadDocuments, uploadFiles } from '@/services/appointments';
import { type SignedUploadForm, sendFileToS3 } from '@/services/upload';
import type { FileObj } from './fileRecord';

export const UPLOAD_ERROR = 'Error uploading file';

/** Whose file it is and where it belongs. */
export interface UploadContext {
  appointmentId: string;
  /** The doctor's side: the file becomes a prescription on paper. */
  isDoctor?: boolean;
  /** The guest of a three-way consultation. */
  isReceiver?: boolean;
  /** The doctor in whose name a prescription is filed. */
  doctorId?: string;
  /** The patient has seen the appointment's prescriptions already. */
  isAlreadyShared?: boolean;
}

export interface UploadSteps {
  onStoring?: () => void;
  onRegistering?: () => void;
}

export type UploadOutcome =
  | { isFiled: true }
  /** `refusal` is what the backend said; without one the request itself failed. */
  | {
      isFiled: false;
      step: 'form' | 'storage' | 'registration';
      refusal?: string;
      error?: unknown;
    };

/** What a signed form is asked for. Staff act for the doctor's side wherever they upload. */
export function formKind({ user_type }: UserRecord, { isDoctor, isReceiver }: UploadContext) {
  const isStaff = user_type?.toLowerCase() === 'staff';
  if (isStaff) return { user_type: 'staff', use_case: 'upload-prescription-rev1' };
  if (isDoctor) return { user_type: 'doctor', use_case: 'upload-prescription-rev1' };
  if (isReceiver) return { user_type: 'receiver', use_case: 'upload-document-receiver' };
  return { user_type: 'patient', use_case: 'upload-document-rev1' };
}

/** Sends a file to the object storage, under a form that the backend has signed. */
export const uploadFileToS3Bucket = (form: SignedUploadForm, { name, type, uri = '' }: FileObj) =>
  sendFileToS3(form, { name, type, uri });

/** Stores a file and files it with its appointment. Never rejects. */
export async function sendDocument(
  file: FileObj,
  context: UploadContext,
  { onStoring, onRegistering }: UploadSteps = {},
): Promise<UploadOutcome> {
  const { name, size } = file;
  const form = await ask(
    () =>
      uploadFiles(
        { file_size: size, doc_title: name, ...formKind(UserData, context) },
        context.isReceiver,
      ),
    quiet,
  );
  if (!form.ok) return failed('form', form);

  onStoring?.();
  try {
    await uploadFileToS3Bucket(form.reply.response, file);
  } catch (error) {
    return { isFiled: false, step: 'storage', error };
  }

  onRegistering?.();
  const { key } = form.reply.response.fields;
  const registration = context.isDoctor
    ? await ask(() => hitUploadPrescriptionApi(file, key, context), quiet)
    : await ask(() => hitUploadDocumentApi(file, key, context), { ...quiet, accept: [200, 204] });
  return registration.ok ? { isFiled: true } : failed('registration', registration);
}

const quiet = { say: false, fallback: UPLOAD_ERROR };

const failed = (step: 'form' | 'registration', { reply, message }: Answer): UploadOutcome => ({
  isFiled: false,
  step,
  refusal: reply && message,
});

const hitUploadPrescriptionApi = ({ name, size }: FileObj, key: string, context: UploadContext) =>
  uploadManualPres(
    context.appointmentId,
    { title: name, data: key, size },
    actingUserId() ?? '',
    context.doctorId || (UserData.user_id ?? ''),
    false,
    context.isAlreadyShared,
  );

const hitUploadDocumentApi = ({ name, size }: FileObj, key: string, context: UploadContext) =>
  uploadDocuments(
    {
      appointment_id: context.appointmentId,
      doc_data: key,
      doc_title: name,
      file_size: size,
      ...(context.isReceiver && { receiver_id: UserData.user_id }),
    },
    context.isReceiver,
  );
