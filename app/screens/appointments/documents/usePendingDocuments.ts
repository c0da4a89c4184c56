import { useState } from 'react';
import { getFileObj, type PickedFile } from '@/components/documents/fileRecord';
import { isTooLarge, sayTooLarge } from '@/components/documents/pickFile';
import { uploadFileToS3Bucket } from '@/components/documents/sendDocument';
import { uploadErrorText } from '@/components/documents/upload';
import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { ToastRef } from '@/core/notices/toast';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { uploadDocumentsDoctor, uploadFiles } from '@/services/appointments';
import { formRequest, type PendingDocument, pendingDocument } from './pending';

/** The source sheet has gone by then, and would have hidden the message. */
const REFUSAL_DELAY_MS = 200;
const FAILURE_DELAY_MS = 1000;

/** The documents that the doctor's side has chosen: each is stored at once, all are attached together. */
export function usePendingDocuments(appointment_id: string, onAttached: () => void) {
  const isStaff = useAppSelector((state) => state.ClinicModuleReducer.isStaff);
  /** The newest first. */
  const [pending, setPending] = useState<readonly PendingDocument[]>([]);

  /** The failure's text; nothing when the file is stored. */
  const store = async (picked: PickedFile): Promise<string | undefined> => {
    const file = getFileObj(picked);
    const form = await ask(() => uploadFiles(formRequest(file, isStaff, UserData)), {
      say: false,
    });
    if (!form.ok) return form.reply?.message || uploadErrorText(form.message);
    try {
      await uploadFileToS3Bucket(form.reply.response, file);
    } catch (error) {
      return uploadErrorText(error);
    }
    const { key } = form.reply.response.fields;
    const document = pendingDocument(file, key, appointment_id, isStaff, UserData);
    setPending((before) => [document, ...before]);
    return undefined;
  };

  return {
    pending,

    async add(picked: PickedFile) {
      if (isTooLarge(picked)) {
        setTimeout(sayTooLarge, REFUSAL_DELAY_MS);
        return;
      }
      GlobalLoader.showLoader();
      const failure = await store(picked);
      GlobalLoader.hideLoader();
      if (failure) setTimeout(() => ToastRef?.show(failure), FAILURE_DELAY_MS);
    },

    remove(document: PendingDocument) {
      setPending((before) => before.filter((other) => other !== document));
    },

    async attach() {
      const docs = [...pending].reverse();
      const answer = await ask(
        () => uploadDocumentsDoctor({ appointment_id, docs, notification_sent: true }),
        { loader: 'busy', say: false },
      );
      if (!answer.ok) {
        showSnackBar('Failed to upload Files', palette.red2);
        return;
      }
      setPending([]);
      onAttached();
    },
  };
}
