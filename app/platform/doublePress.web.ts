import type { DoublePress } from './doublePress.types';

/** A browser counts the clicks on one spot itself. It selects a word before it tells of the click. */
function dropSecond(click: MouseEvent): void {
  if (click.detail === 2) click.stopPropagation();
}

export const singlePresses: DoublePress['singlePresses'] = {
  ref: (view) => (view as HTMLElement | null)?.addEventListener('click', dropSecond, true),
};
