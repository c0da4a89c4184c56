export const CODE_DIGITS = 6;

/**
 * The code after something was typed, pasted or filled in. Blanks and signs that were copied along fall
 * away, and a whole code that lands behind an old one takes its place.
 */
export function typedCode(before: string, text: string): string {
  const digits = text.replace(/\D/g, '');
  const added = digits.startsWith(before) ? digits.slice(before.length) : '';
  return (added.length >= CODE_DIGITS ? added : digits).slice(0, CODE_DIGITS);
}
