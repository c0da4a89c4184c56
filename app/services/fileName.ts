/** Path separators, control and direction characters, and what a shared storage takes in no name. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: control characters are what it looks for
const UNSAFE = /[/\\:*?"<>|\u0000-\u001f\u007f-\u009f\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/** Of the 255 that file systems take; the rest is for a time stamp and an extension. */
const MAX_BYTES = 220;

/** Makes a file's name of a text that others may have typed: a document's title, a clinic's name. */
export function safeFileName(name: string): string {
  const characters = Array.from(name.replace(UNSAFE, '_')).slice(0, MAX_BYTES);
  while (new TextEncoder().encode(characters.join('')).length > MAX_BYTES) characters.pop();
  return characters.join('');
}
