import { isWholeNumber, validatePhoneNumber } from '@/core/text';

/** A national number as the backend knows it. */
export const wirePhone = (digits: string | undefined): string => `+91${digits ?? ''}`;

export const isWholePhone = (digits: string): boolean =>
  isWholeNumber(digits) && validatePhoneNumber(digits);
