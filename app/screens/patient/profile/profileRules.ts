/** Puts the slashes of DD/MM/YYYY in while digits are typed, and leaves alone what is deleted. */
export function typedBirthDate(text: string, before: string): string {
  if (text.length < before.length) return text;
  const digits = text.replace(/\D/g, '');
  if (digits.length > 8) return before;
  if (digits.length < 2) return digits;
  const rest = digits.length < 4 ? digits.slice(2) : `${digits.slice(2, 4)}/${digits.slice(4)}`;
  return `${digits.slice(0, 2)}/${rest}`;
}
