import { isNumeric } from '@/core/text';
import type { ServiceReply } from '@/services/request';

/** Verhoeff's scheme: the products in the dihedral group of order ten, and its permutation. */
const PRODUCTS = [
  '0123456789',
  '1234067895',
  '2340178956',
  '3401289567',
  '4012395678',
  '5987604321',
  '6598710432',
  '7659821043',
  '8765932104',
  '9876543210',
];
const PERMUTATION = '1576283094';

/** Twelve digits, the first neither 0 nor 1, the last their check digit. */
export function isValidAadhaar(number: string): boolean {
  if (!/^[2-9]\d{11}$/.test(number)) return false;
  let check = 0;
  [...number].reverse().forEach((character, place) => {
    let digit = Number(character);
    for (let turn = 0; turn < place % 8; turn += 1) digit = Number(PERMUTATION[digit]);
    check = Number(PRODUCTS[check][digit]);
  });
  return check === 0;
}

const MASK = '******';
const TOO_MANY_CODES = 'Maximum OTP Resend attempts Exceeded. Please try again in 30 mins.';

const reasonOf = (reply: ServiceReply) =>
  String(reply.message || reply.errorMessage || '').toLowerCase();

/** The number to which the code went, as far as the backend tells it. */
export function maskedMobile(message: string): string | undefined {
  const [, digits] = message.toLowerCase().split(MASK);
  return digits === undefined ? undefined : MASK + digits;
}

export function enrolmentError(reply: ServiceReply, isResend: boolean): string {
  const isLimit = /exceeded|30 min/.test(reasonOf(reply));
  if (isResend) return isLimit ? TOO_MANY_CODES : 'OTP verification failed';
  return isLimit
    ? 'Maximum retry attempt exceeded. Please try after 30 mins'
    : 'Aadhar not verified. Please try again.';
}

export const verificationError = (reply: ServiceReply): string =>
  reasonOf(reply).includes('exceeded') ? TOO_MANY_CODES : 'OTP verification failed.';

/** The boxes of a split input after one got a new text; nothing when that text is refused. */
export function typedBoxes(
  boxes: string[],
  index: number,
  text: string,
  { length, isNumber }: { length: number; isNumber: boolean },
): string[] | undefined {
  if (isNumber && text !== '' && !isNumeric(text)) return undefined;
  if (text.length <= length) return boxes.map((box, at) => (at === index ? text : box));
  const isWholeCode = index === 0 && text.length === boxes.length * length;
  return isWholeCode ? boxes.map((_, at) => text.slice(at * length, (at + 1) * length)) : undefined;
}
