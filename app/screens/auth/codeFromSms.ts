import { CODE_DIGITS } from '@/components/form/typedCode';

/** The message begins with a word of fixed length; the code follows it. */
const START = 7;

/** The one-time code of an SMS; null when its place holds anything else. */
export function codeFromSms(body: string): string | null {
  const code = body.slice(START, START + CODE_DIGITS);
  return /^\d{6}$/.test(code) ? code : null;
}
