/** The middle of the measured values, which a single hiccup doesn't move. */
export function median(values: number[]): number {
  const sorted = [...values].sort((first, second) => first - second);
  const middle = Math.floor(sorted.length / 2);
  return sorted.length % 2 ? sorted[middle]! : (sorted[middle - 1]! + sorted[middle]!) / 2;
}

/** Prints a figure beside its limit; a figure above it fails the run. */
export function report(what: string, ratio: number, limit: number): void {
  const isKept = ratio <= limit;
  console.log(`${isKept ? 'kept  ' : 'FAILED'} ${what}: ${ratio.toFixed(2)} (at most ${limit})`);
  if (!isKept) process.exitCode = 1;
}
