import type { BackButton } from './backButton.types';

let handlers: { handler: () => boolean }[] = [];

/** A computer has no back key; Escape stands in for it. */
function pressed(event: KeyboardEvent): void {
  if (event.key !== 'Escape') return;
  // As on a phone, an open modal window keeps the key to itself.
  if (document.querySelector('[role="dialog"][aria-modal="true"]')) return;
  for (const { handler } of [...handlers].reverse()) if (handler()) return;
}

export const onBackButton: BackButton['onBackButton'] = (handler) => {
  const entry = { handler };
  if (handlers.length === 0) globalThis.addEventListener?.('keydown', pressed);
  handlers = [...handlers, entry];
  return () => {
    handlers = handlers.filter((other) => other !== entry);
    if (handlers.length === 0) globalThis.removeEventListener?.('keydown', pressed);
  };
};
