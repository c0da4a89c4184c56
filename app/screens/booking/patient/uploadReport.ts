import type { FileObj } from '@/components/documents/fileRecord';
import { UPLOAD_ERROR, uploadFileToS3Bucket } from '@/components/documents/sendDocument';
import { ToastRef } from '@/core/notices/toast';
import { ask, isOk } from '@/core/requests/ask';
import { uploadFiles } from '@/services/appointments';

/** Stores an earlier report and gives its key, which alone travels with the booking. */
export async function uploadReport(file: FileObj): Promise<string | undefined> {
  const answer = await ask(
    async () => {
      const reply = await uploadFiles({
        file_size: file.size,
        doc_title: file.name,
        user_type: 'patient',
        use_case: 'book-appointment-add-details_rev1',
      });
      if (isOk(reply)) await uploadFileToS3Bucket(reply.response, file);
      return reply;
    },
    { loader: 'busy', say: false, fallback: UPLOAD_ERROR },
  );
  if (answer.ok) return answer.reply.response.fields.key;
  ToastRef?.show(answer.message);
  return undefined;
}
