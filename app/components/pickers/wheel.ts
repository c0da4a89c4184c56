/** An endless wheel counts its places on without end; entry 0 comes round again every `count` places. */
export const entryAt = (place: number, count: number) => ((place % count) + count) % count;

/** The place nearest to `place` at which the entry stands. */
export function nearestPlace(place: number, entry: number, count: number): number {
  const ahead = entryAt(entry - place, count);
  return place + (ahead > count / 2 ? ahead - count : ahead);
}

/** How long a push keeps its speed, as it were, before the wheel rests. */
const GLIDE_MS = 300;

/** The place at which a wheel let go of at `position` comes to rest. Speed in places per millisecond. */
export const restingPlace = (position: number, speed: number) =>
  Math.round(position + speed * GLIDE_MS);
