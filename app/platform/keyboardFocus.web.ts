import type { HoldFocus } from './keyboardFocus.types';

const LAYERS = '[aria-modal="true"]';

export const holdFocus: HoldFocus = (dialog) => {
  if (typeof document === 'undefined') return () => {};
  const layer = dialog as unknown as HTMLElement | null;
  const before = document.activeElement as HTMLElement | null;
  if (!layer?.contains(before)) layer?.focus();

  const keep = ({ target }: FocusEvent) => {
    // Another window may have opened above the dialog.
    if (!(target as Element).closest(LAYERS)) layer?.focus();
  };
  document.addEventListener('focusin', keep);
  return () => {
    document.removeEventListener('focusin', keep);
    before?.focus();
  };
};
