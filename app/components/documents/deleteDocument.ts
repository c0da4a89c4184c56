import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import {
  deleteDocumentreciver,
  deleteDocuments,
  deleteDocumentsUploadedWhileBooking,
} from '@/services/appointments';
import type { FileObj } from './fileRecord';

/** Documents that the patient added while booking. The backend keeps them as one list. */
const isFromBooking = ({ documentId }: FileObj) => documentId.includes('BOOKING_DOC');

/** Patients and guests delete what they filed themselves. */
export const mayDelete = ({ isRemoveDelete, isFromDoctor }: FileObj, isDoctor: boolean): boolean =>
  !isRemoveDelete && (isDoctor || !isFromDoctor);

function request(record: FileObj, stored: readonly FileObj[]) {
  const { documentId: document_id, appointment_id } = record;
  if (isFromBooking(record)) {
    const others = stored.filter((other) => other !== record && isFromBooking(other));
    const updated_files = others.map(({ document_path }) => document_path);
    return deleteDocumentsUploadedWhileBooking({ appointment_id, updated_files });
  }
  return UserData.user_type === 'receiver'
    ? deleteDocumentreciver({ document_id, user_type: 'receiver' })
    : deleteDocuments({ document_id });
}

/** Whether the document has gone from the backend. */
export async function deleteStored(record: FileObj, stored: readonly FileObj[]): Promise<boolean> {
  if (!record.documentId) return true;
  return (await ask(() => request(record, stored), { loader: 'busy', say: false })).ok;
}
