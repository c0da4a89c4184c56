export const PAGE_SIZE = 20;

const ROWS_AHEAD = 8;

/** Whether the top of the view has reached about the eighth row from the end. */
export const isNearEnd = (offset: number, contentHeight: number, rows: number): boolean =>
  offset >= Math.trunc((contentHeight / rows) * (rows - ROWS_AHEAD));

/**
 * The list to hold after a load. A row that was there before stays as it is held, with the
 * reactions given since; one that has just come is newer than they are.
 */
export const withLoaded = <Row>(
  held: readonly Row[],
  before: readonly Row[],
  loaded: readonly Row[],
): Row[] => loaded.map((row, index) => (row === before[index] ? (held[index] ?? row) : row));
