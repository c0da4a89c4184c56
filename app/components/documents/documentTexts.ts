import { deviceTime } from '@/core/time/india';
import { clockText, month_names_short, twoDigits } from '@/core/time/times';
import { afterLast, type FileObj } from './fileRecord';

/** The device's time and day of an upload: "02:05 PM | 03 Jan,2024". */
export function uploadTime(date: Date): string {
  if (Number.isNaN(date.getTime())) return '';
  const wall = deviceTime(date);
  return `${clockText(wall)} | ${twoDigits(wall.day)} ${month_names_short[wall.month]},${wall.year}`;
}

/** "PDF • 0.25 MB". People know a file by its ending, which MIME types of office files don't name. */
export function typeAndSize({ name, type, size }: FileObj): string {
  const ending = type.includes('/') ? afterLast(name.includes('.') ? name : type, '.') : type;
  const megabytes = Number.parseFloat(size) > 0 ? size : '0.01';
  return `${afterLast(ending, '/').toUpperCase()} • ${megabytes} MB`;
}

export const documentCount = (count: number): string =>
  `${count} ${count === 1 ? 'Document' : 'Documents'}`;
