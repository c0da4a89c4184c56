import { afterLast, isViewable } from '@/components/documents/fileRecord';
import type { StoredDocument } from '@/components/documents/storedRecords';
import { deviceTime, indiaTime } from '@/core/time/india';
import { clockText, month_names_short, twoDigits } from '@/core/time/times';
import type { PrescriptionFileItem } from '@/screens/prescription-output/prescriptionFile';
import { safeFileName } from '@/services/fileName';

/** A row of the documents screen: the reply's element and what the screen adds. */
export interface DocumentItem extends PrescriptionFileItem {
  document_title: string;
  uploader_name?: string;
  /** When it was filed. */
  createdString: string;
  /** The file viewer can show it. */
  isValidFileType: boolean;
}

/** "07 Mar, 2024 | 09:15 AM": the moment by the user's own watch, or as it is written in the text. */
export function getDateTimeStringFormat(createdAt: unknown, isLocalTime: boolean): string {
  const text = String(createdAt ?? '').trim();
  if (!text) return '';
  const wall = isLocalTime ? deviceTime(text) : indiaTime(text.split('+')[0]);
  if (Number.isNaN(wall.day)) return '';
  return `${twoDigits(wall.day)} ${month_names_short[wall.month]}, ${wall.year} | ${clockText(wall)}`;
}

function enriched(element: StoredDocument, isLocalTime: boolean): DocumentItem {
  const document_title = String(element.document_title ?? '');
  return {
    ...element,
    document_title,
    presigned_url: element.presigned_url ?? '',
    name: safeFileName(document_title.trim()),
    createdString: getDateTimeStringFormat(element.created_at, isLocalTime),
    isValidFileType: isViewable(afterLast(String(element.document_path ?? ''), '.')),
  };
}

/** Who filed a document decides on which tab it is. */
export function splitDocuments(elements: StoredDocument[]) {
  const isDoctors = ({ uploaded_by }: StoredDocument) => uploaded_by === 'Doctor';
  const toItem = (element: StoredDocument) => enriched(element, true);
  return {
    patient: elements.filter((element) => !isDoctors(element)).map(toItem),
    doctor: elements.filter(isDoctors).map(toItem),
  };
}

/** Finished prescriptions only; the electronic ones are numbered in their order. */
export function pastPrescriptions(elements: StoredDocument[]): DocumentItem[] {
  let count = 0;
  return elements
    .filter(({ presigned_url }) => presigned_url)
    .map((element) => {
      if (String(element.doc_type).toLowerCase() !== 'erx') return enriched(element, false);
      count += 1;
      const document_title = `E-Prescription ${twoDigits(count)}`;
      return enriched({ ...element, document_title }, false);
    });
}

/** A past prescription as it is shared again. */
export const toShare = (item: DocumentItem, doctor_id: string | undefined): DocumentItem => ({
  ...item,
  doc_title: item.document_title,
  prescription_id: item.prescription_id || item.document_id,
  status: item.doc_type === 'rx' ? 'edited' : 'shared',
  isFirstShare: item.status?.toLowerCase() !== 'shared',
  doctor_id,
});
