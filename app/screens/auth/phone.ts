import { isNumeric, validatePhoneNumber } from '@/core/text';

export const PHONE_DIGITS = 10;

/** A national number as the backend knows it. */
export const wirePhone = (digits: string | undefined): string => `+91${digits ?? ''}`;

export const isWholePhone = (digits: string): boolean =>
  digits.length === PHONE_DIGITS && validatePhoneNumber(digits);

/** Whether a phone field takes a text that was typed into it. */
export const isPhoneText = (text: string): boolean => text === '' || isNumeric(text);
