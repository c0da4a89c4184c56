import { INDIA_OFFSET } from '@/core/time/india';
import { readServerDateTime } from '@/core/time/times';
import { afterLast, type FileObj } from './fileRecord';

/** A document as a list of the backend has it. */
export interface StoredDocument {
  document_id?: string;
  document_title?: string;
  document_path?: string;
  file_size?: string;
  created_at?: string;
  presigned_url?: string | null;
  appointment_id?: string;
  /** "Doctor", or whoever else filed it. */
  uploaded_by?: string;
  /** Of a prescription: "erx" for an electronic one, "rx" for one on paper. */
  doc_type?: string;
  /** A guest's document has these instead of `document_id` and `document_path`. */
  id?: string;
  file_path?: string;
}

const trimmed = (value: unknown): string => String(value ?? '').trim();

function common(stored: StoredDocument) {
  return {
    name: trimmed(stored.document_title),
    size: trimmed(stored.file_size),
    dateUploaded: readServerDateTime(trimmed(stored.created_at)),
    preSignedUrl: trimmed(stored.presigned_url),
  };
}

export const appointmentDocument = (stored: StoredDocument): FileObj => ({
  ...common(stored),
  type: afterLast(trimmed(stored.document_path), '.'),
  documentId: trimmed(stored.document_id),
  appointment_id: stored.appointment_id,
  document_path: stored.document_path,
  isFromDoctor: stored.uploaded_by === 'Doctor',
});

/** What the guest of a three-way consultation has attached. */
export const guestDocument = (stored: StoredDocument): FileObj => ({
  ...common(stored),
  type: afterLast(trimmed(stored.file_path), '.'),
  documentId: trimmed(stored.id),
});

/** A prescription on paper. Its times are India times. */
export function manualPrescription(stored: StoredDocument): FileObj {
  const record = common(stored);
  return {
    ...record,
    type: afterLast(record.name, '.').toUpperCase(),
    dateUploaded: new Date(record.dateUploaded.getTime() - INDIA_OFFSET),
    documentId: trimmed(stored.document_id),
    docPath: stored.document_path,
    isRemoveDelete: true,
  };
}

/** The records of a reply's list; none when it has no list. */
export const recordsOf = (list: unknown, toRecord: (stored: StoredDocument) => FileObj) =>
  Array.isArray(list) ? list.map(toRecord) : [];
