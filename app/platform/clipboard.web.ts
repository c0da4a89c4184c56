import type { Clipboard } from './clipboard.types';

/** The last copied text, for a browser that doesn't let the page read its clipboard. */
let copied = '';

export const copyText: Clipboard['copyText'] = async (text) => {
  copied = text;
  await globalThis.navigator?.clipboard?.writeText(text).catch(() => {});
};

export const readCopiedText: Clipboard['readCopiedText'] = async () => {
  const clipboard = globalThis.navigator?.clipboard;
  return clipboard?.readText ? clipboard.readText().catch(() => copied) : copied;
};
