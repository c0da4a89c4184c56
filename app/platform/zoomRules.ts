export interface ZoomLimits {
  minZoom: number;
  maxZoom: number;
  zoomStep: number;
}

export function limitZoom(zoom: number, { minZoom, maxZoom }: ZoomLimits): number {
  return Math.max(minZoom, Math.min(maxZoom, zoom));
}

/** What a double tap leads to: one step closer, and back to the whole picture from the closest. */
export function zoomAfterDoubleTap(zoom: number, limits: ZoomLimits): number {
  return zoom >= limits.maxZoom ? 1 : limitZoom(zoom + limits.zoomStep, limits);
}

/** How far the picture may be moved along one side: never so far that room opens at its edge. */
export function limitShift(shift: number, pictureSide: number, viewSide: number): number {
  const furthest = Math.max(0, (pictureSide - viewSide) / 2);
  return Math.max(-furthest, Math.min(furthest, shift));
}
