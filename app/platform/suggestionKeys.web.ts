import { holdBackButton } from './backButton.web';
import type { ChooseWithKeys } from './suggestionKeys.types';

const ROWS = '[role="menuitem"]:not([aria-disabled="true"])';

let lastId = 0;
const named = (element: HTMLElement) => {
  element.id ||= `suggestion-${++lastId}`;
  return element.id;
};

export const chooseWithKeys: ChooseWithKeys = (view, close) => {
  if (typeof document === 'undefined') return () => {};
  const menu = view as unknown as HTMLElement | null;
  const input = document.activeElement as HTMLInputElement | null;
  if (!menu || !input?.matches('input, textarea')) return () => {};
  let marked: { row: HTMLElement; text: string | null } | undefined;

  const mark = (row?: HTMLElement) => {
    marked?.row.removeAttribute('data-marked');
    marked = row && { row, text: row.textContent };
    row?.setAttribute('data-marked', '');
    row?.scrollIntoView({ block: 'nearest' });
    if (row) input.setAttribute('aria-activedescendant', named(row));
    else input.removeAttribute('aria-activedescendant');
  };
  const step = (by: number) => {
    const rows = [...menu.querySelectorAll<HTMLElement>(ROWS)];
    const at = marked ? rows.indexOf(marked.row) : -1;
    // Before the first and after the last stands the typed text, with nothing marked.
    const places = rows.length + 1;
    mark(rows[((at + 1 + by + places) % places) - 1]);
  };

  const onKeyDown = (event: KeyboardEvent) => {
    const { key } = event;
    // In a text of several lines the arrows go on moving in the text.
    const isArrow = /^Arrow(Up|Down)$/.test(key) && !input.value.includes('\n');
    if (event.isComposing || !(isArrow || key === 'Enter' || key === 'Tab')) return;
    if (isArrow) {
      event.preventDefault();
      step(key === 'ArrowDown' ? 1 : -1);
      return;
    }
    const row = marked?.row;
    if (key === 'Enter' && row) {
      event.preventDefault();
      // The input would be submitted, or left.
      event.stopPropagation();
    }
    mark();
    row?.click();
    if (key === 'Tab') {
      // On to what follows the menu.
      menu.inert = true;
      setTimeout(() => (menu.inert = false));
    }
  };
  const unmark = () => mark();

  // New results may stand in the rows of the old ones: what was marked is never taken for another.
  const changes = new MutationObserver(() => {
    if (marked && !(marked.row.isConnected && marked.row.textContent === marked.text)) mark();
  });
  changes.observe(menu, { childList: true, characterData: true, subtree: true });
  const release = holdBackButton(close);
  input.addEventListener('keydown', onKeyDown);
  input.addEventListener('input', unmark);
  input.setAttribute('aria-haspopup', 'menu');
  input.setAttribute('aria-controls', named(menu));
  return () => {
    changes.disconnect();
    release();
    mark();
    input.removeEventListener('keydown', onKeyDown);
    input.removeEventListener('input', unmark);
    input.removeAttribute('aria-haspopup');
    input.removeAttribute('aria-controls');
  };
};
