import type { PressWithSpace } from './spaceKey.types';

/** The toolkit answers Enter on these, and the space bar on buttons only. */
const CONTROLS = ['radio', 'tab', 'switch', 'checkbox', 'menuitem']
  .map((role) => `[role="${role}"]:not(input)`)
  .join();

export const pressWithSpace: PressWithSpace = () => {
  if (typeof document === 'undefined') return () => {};
  let held: HTMLElement | null = null;

  const hold = (event: KeyboardEvent) => {
    const { key, target } = event;
    if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(CONTROLS)) return;
    // The page would scroll.
    event.preventDefault();
    held = target;
  };
  const release = ({ key, target }: KeyboardEvent) => {
    if (key !== ' ') return;
    if (held === target) held?.click();
    held = null;
  };
  document.addEventListener('keydown', hold, true);
  document.addEventListener('keyup', release, true);
  return () => {
    document.removeEventListener('keydown', hold, true);
    document.removeEventListener('keyup', release, true);
  };
};
