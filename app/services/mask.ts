const SECRET_NAME =
  /passw|passcode|pwd|otp|token|secret|signature|credential|api[-_]?key|aadhaar|^authorization$/i;

/** A query value of an address, inside any text. */
const SECRET_IN_ADDRESS =
  /([?&][\w.%-]{0,60}?(?:passw|pwd|otp|token|secret|signature|credential|api[-_]?key|authorization)[\w.%-]{0,60}=)[^&#\s"'<>\\]+/gi;

export const MASK = '***';

/**
 * For `JSON.stringify`: keeps passwords, codes, tokens and national ids out of the text, at any depth
 * and inside addresses. Flags such as `otp_sent` stay readable.
 */
export function maskSecrets(name: string, value: unknown): unknown {
  if (SECRET_NAME.test(name) && value !== null && value !== '' && typeof value !== 'boolean') {
    return value === undefined ? undefined : MASK;
  }
  return typeof value === 'string' ? value.replace(SECRET_IN_ADDRESS, `$1${MASK}`) : value;
}
