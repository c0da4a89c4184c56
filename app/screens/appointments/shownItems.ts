const STEP = 5;

/** How many rows a new list starts with: those up to the last one on the screen, and two more. */
export const firstShown = (lastVisible: number) => (lastVisible === 0 ? STEP : lastVisible + 2);

/** How many there are once the end has come near. */
export const nextShown = (shown: number, total: number) =>
  shown < total ? Math.min(shown + STEP, total) : shown;

interface Row {
  appointment_id?: string | number;
}

/**
 * How many rows a refreshed list shows: up to the same last one, wherever it stands now. Rows that
 * were taken back would only have to be drawn again.
 */
export function stillShown(shown: number, before: readonly Row[], now: readonly Row[]): number {
  const last = before[Math.min(shown, before.length) - 1];
  const place = now.findIndex(({ appointment_id }) => appointment_id === last?.appointment_id);
  return Math.max(STEP, place < 0 ? shown : place + 1);
}
