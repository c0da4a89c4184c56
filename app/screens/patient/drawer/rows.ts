import { afterLast } from '@/components/documents/fileRecord';
import { bytesToMb } from '@/core/records/fileTypes';
import { toTitleCase } from '@/core/text';
import { getFormattedDateLocal } from '@/core/time/dates';
import { deviceTime, INDIA_OFFSET, MINUTE } from '@/core/time/india';
import {
  getCalDateTime,
  getTime,
  month_names_short,
  readServerDateTime,
  twoDigits,
} from '@/core/time/times';
import type { PrescriptionFileItem } from '@/screens/prescription-output/prescriptionFile';

export interface DrawerFile extends PrescriptionFileItem {
  type: string;
}

/** A prescription on paper. */
export interface PrescriptionFileRow extends DrawerFile {
  timeStamp: number;
  created_by_user_type?: string;
  staff_name?: string;
}

/** As the backend lists it, perhaps without a link. */
type Listed<Row> = Partial<Omit<Row, 'presigned_url'>> & { presigned_url?: string | null };

interface PatientFiles {
  images?: string[] | null;
  new_images?:
    | ({ HTTPHeaders?: { 'content-length'?: string; 'last-modified'?: string } } | null)[]
    | null;
}

export const patientRows = ({ images, new_images }: PatientFiles): PrescriptionFileRow[] =>
  (images ?? []).map((url, index) => {
    const headers = new_images?.[index]?.HTTPHeaders;
    return {
      name: `Medical History - ${index + 1}`,
      // The signature in the query may hold dots too.
      type: afterLast(url.split('?')[0], '.').toUpperCase(),
      file_size: bytesToMb(Number(headers?.['content-length']) || 0),
      timeStamp: Date.parse(headers?.['last-modified'] ?? ''),
      presigned_url: url,
    };
  });

export const manualRow = (entry: Listed<PrescriptionFileRow>): PrescriptionFileRow => ({
  ...entry,
  doc_type: 'rx',
  name: entry.document_title ?? '',
  type: afterLast(entry.document_title ?? '', '.').toUpperCase(),
  timeStamp: readServerDateTime(entry.created_at ?? '').getTime() - INDIA_OFFSET,
  presigned_url: entry.presigned_url ?? '',
});

/** The newest stands first and has the highest number. */
export const sharedRows = (entries: Listed<DrawerFile>[]): DrawerFile[] =>
  entries.map((entry, index) => ({
    ...entry,
    doc_type: 'erx',
    status: 'shared',
    name: `E-Prescription ${twoDigits(entries.length - index)}`,
    type: 'pdf',
    presigned_url: entry.presigned_url ?? '',
  }));

export const sharedLine = ({ shared_at }: DrawerFile): string =>
  shared_at
    ? `${getFormattedDateLocal(getCalDateTime(shared_at))} | ${getTime(getCalDateTime(shared_at, true))}`
    : '';

/** "5 Mar,2024 | 03:07 PM" on the device's clock. The hour after midnight is "00". */
export function dateLine(timeStamp: number): string {
  if (Number.isNaN(timeStamp)) return '';
  const { year, month, day, hours, minutes } = deviceTime(timeStamp);
  const time = `${twoDigits(hours > 12 ? hours - 12 : hours)}:${twoDigits(minutes)}`;
  return `${day} ${month_names_short[month]},${year} | ${time} ${hours < 12 ? 'AM' : 'PM'}`;
}

/** How long ago, for the first six minutes. */
export function relativeTime(timeStamp: number, now: number): string {
  const passed = Math.max(0, now - timeStamp);
  const [count, unit] =
    passed < MINUTE ? [Math.trunc(passed / 1000), 'sec'] : [Math.trunc(passed / MINUTE), 'min'];
  return passed < 6 * MINUTE ? `${count} ${unit}${count > 1 ? 's' : ''} ago` : '';
}

export function factsLine(row: PrescriptionFileRow, now: number): string {
  const { type, file_size, created_by_user_type, staff_name, timeStamp } = row;
  const staff =
    created_by_user_type === 'staff' && staff_name && `Staff-${toTitleCase(staff_name)}`;
  return [type, `${file_size ?? ''} MB`, staff, relativeTime(timeStamp, now)]
    .filter(Boolean)
    .join(' • ');
}

export const isPrintable = ({ type }: DrawerFile): boolean =>
  ['pdf', 'jpeg', 'jpg', 'png'].includes(type.toLowerCase());
