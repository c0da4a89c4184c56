/** Halves go up as they are written: 1.005 is 1.01, though its binary form lies just below. */
export function rounded(value: number, decimals = 2): number {
  const factor = 10 ** decimals;
  return Math.round(Number((value * factor).toPrecision(13))) / factor;
}
