/** To the left, or to the right. */
export type Side = -1 | 1;

const THROWN_BEYOND = 120;

/** Where a card flies that was let go after this travel; nowhere when it slides back. */
export function sideOfRelease(dx: number): Side | undefined {
  if (Math.abs(dx) <= THROWN_BEYOND) return undefined;
  return dx > 0 ? 1 : -1;
}

/** A finger that presses wanders about this far. */
const SLOP = 8;

export const hasMoved = (dx: number, dy: number): boolean => Math.hypot(dx, dy) > SLOP;

/** A finger that mostly goes up or down scrolls the page. */
export const isDrag = (dx: number, dy: number): boolean =>
  Math.abs(dx) > 4 && Math.abs(dx) > Math.abs(dy);

export interface Layer {
  name: 'top' | 'middle' | 'rear';
  /** Of the card in the deck's list. */
  index: number;
  narrowerBy: number;
  top: number;
  opacity: number;
  /** Under the buttons: it makes the layer show below the one above. */
  marginBottom: number;
}

/** What can be seen of a deck after some throws, from the back to the front. */
export function layersOf(count: number, throws: number, isIOS: boolean): Layer[] {
  const layers: Layer[] = [
    {
      name: 'rear',
      index: isIOS ? 1 : 2,
      narrowerBy: 60,
      top: isIOS ? 18 : 13,
      opacity: 0.7,
      marginBottom: 24,
    },
    {
      name: 'middle',
      index: 1,
      narrowerBy: 30,
      top: isIOS ? 13 : 11,
      opacity: 0.9,
      marginBottom: 10,
    },
    { name: 'top', index: 0, narrowerBy: 0, top: 0, opacity: 1, marginBottom: 5 },
  ];
  return layers
    .filter(({ index }) => index < count)
    .map((layer) => ({ ...layer, index: (layer.index + throws) % count }));
}
