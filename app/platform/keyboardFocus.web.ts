import type { KeyboardFocus } from './keyboardFocus.types';

const LAYERS = '[aria-modal="true"]';

export const holdFocus: KeyboardFocus['holdFocus'] = (dialog) => {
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

const steps: Partial<Record<string, number>> = {
  ArrowLeft: -1,
  ArrowUp: -1,
  ArrowRight: 1,
  ArrowDown: 1,
};

/** Only the focus moves: to choose may ask the practice something. */
function moveToNext(event: KeyboardEvent): void {
  // With Alt they turn the browser's pages.
  const step = event.altKey ? undefined : steps[event.key];
  const from = event.target as Element;
  const group = step && from.matches('[role="radio"]') && from.closest('[role="radiogroup"]');
  if (!group) return;
  event.preventDefault();
  const choices = [...group.querySelectorAll<HTMLElement>('[role="radio"]')];
  choices[choices.indexOf(from as HTMLElement) + step]?.focus();
}

export const moveWithArrows: KeyboardFocus['moveWithArrows'] = () => {
  if (typeof document === 'undefined') return () => {};
  document.addEventListener('keydown', moveToNext, true);
  return () => document.removeEventListener('keydown', moveToNext, true);
};

export const passedByTab: KeyboardFocus['passedByTab'] = { tabIndex: -1 };
