import type { DoublePress } from './doublePress.types';

/** A browser counts the clicks on one spot itself. In an input the second still selects a word. */
function dropSecond(event: MouseEvent): void {
  if (event.detail !== 2 || (event.target as Element).matches('input, textarea')) return;
  event.preventDefault();
  event.stopPropagation();
}

export const singlePresses: DoublePress['singlePresses'] = {
  ref: (view) => {
    for (const name of ['mousedown', 'click'] as const) {
      (view as HTMLElement | null)?.addEventListener(name, dropSecond, true);
    }
  },
};
