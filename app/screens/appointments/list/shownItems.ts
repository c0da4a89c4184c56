const STEP = 5;

/** How many rows a new list starts with: those up to the last one on the screen, and two more. */
export const firstShown = (lastVisible: number) => (lastVisible === 0 ? STEP : lastVisible + 2);

/** How many there are once the end has come near. */
export const nextShown = (shown: number, total: number) =>
  shown < total ? Math.min(shown + STEP, total) : shown;
