import { afterLast } from '@/components/documents/fileRecord';
import { getFormattedDateLocalDDMMMYYYY } from '@/core/time/dates';
import { dayNumber } from '@/core/time/india';
import { getTime } from '@/core/time/times';
import type { PrescriptionFileItem } from './types';

function stampOf(item: PrescriptionFileItem): { day: string; time: string } {
  const [day, time] = (item.saved_at ?? item.created_at ?? item.shared_at ?? '').split(/[ T]/);
  return { day, time: getTime(item.created_at_time || time) };
}

/** "PDF • 0.25 MB" */
export const typeAndSize = ({ document_path, file_size }: PrescriptionFileItem): string =>
  `${afterLast(document_path ?? '', '.')} • ${file_size ?? ''} MB`.toUpperCase();

/** "5 Mar, 2024 | 02:20 PM"; nothing without a day. */
export function dateAndTime(item: PrescriptionFileItem): string {
  const { day, time } = stampOf(item);
  return dayNumber(day) > 0 ? `${getFormattedDateLocalDDMMMYYYY(day)} | ${time}` : '';
}

export const timeOf = (item: PrescriptionFileItem): string => stampOf(item).time;
