import type { FileObj } from '@/components/documents/fileRecord';
import type { UserRecord } from '@/core/session/userData';

/** A document that is stored and waits to be attached to the appointment. */
export interface PendingDocument {
  document_title: string;
  /** Its key in the object storage. */
  document_path: string;
  /** Megabytes, as text. */
  document_size: string;
  uploader_source: 'app';
  uploader_type: 1 | 4;
  uploader_id?: string;
  appointment_id: string;
}

/** Who uploads, as the backend numbers them: 4 is staff, 1 a doctor. */
const uploader = (isStaff: boolean, { staff_id, user_id }: UserRecord) => ({
  type: isStaff ? (4 as const) : (1 as const),
  id: isStaff ? staff_id : user_id,
});

export function formRequest({ name, size }: FileObj, isStaff: boolean, user: UserRecord) {
  const { type, id } = uploader(isStaff, user);
  return {
    doc_title: name,
    file_size: size,
    use_case: 'book-appointment-add-details_rev1',
    uploader_id: type,
    user_id: id,
    user_type: isStaff ? 'staff' : 'doctor',
  };
}

export function pendingDocument(
  { name, size }: FileObj,
  key: string,
  appointment_id: string,
  isStaff: boolean,
  user: UserRecord,
): PendingDocument {
  const { type, id } = uploader(isStaff, user);
  return {
    document_title: name,
    document_path: key,
    document_size: size,
    uploader_source: 'app',
    uploader_type: type,
    uploader_id: id,
    appointment_id,
  };
}
