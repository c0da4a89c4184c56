export const AUTOSAVE_TICK_MS = 20_000;

/** A save that failed after its editor had closed is tried again ever more rarely. */
export const longerPause = (pause: number): number => Math.min(pause * 2, 5 * 60_000);

/** At this count the next autosave saves; below it, it only tells how long ago the last save was. */
export const SAVE_NOW = 3;

export let prescriptionLastSaved = 0;

export function setPrescriptionLastSaved(ticks = 0): void {
  prescriptionLastSaved = ticks;
}
