import type { StrayClick } from './strayClick.types';

/** A mouse that comes up on the element where it went down clicks it, however far it has moved. */
export const dropStrayClick: StrayClick['dropStrayClick'] = () => {
  const drop = (click: Event) => click.stopPropagation();
  // The click follows at once, or not at all: the next press is a real one.
  const end = () => window.removeEventListener('click', drop, true);
  window.addEventListener('click', drop, { capture: true, once: true });
  window.addEventListener('pointerdown', end, { capture: true, once: true });
  setTimeout(end);
};
