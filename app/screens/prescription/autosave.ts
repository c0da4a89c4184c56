/**
 * What the autosave remembers while a prescription is open. The texts are JSON of what the backend has
 * or is being sent; an empty one has still to be sent.
 */

export const AUTOSAVE_TICK_MS = 20_000;

/** A save that failed after its editor had closed is tried again ever more rarely. */
export const longerPause = (pause: number): number => Math.min(pause * 2, 5 * 60_000);

/** At this count the next autosave saves; below it, it only tells how long ago the last save was. */
export const SAVE_NOW = 3;

export let prescriptionLastSaved = 0;
export let previousPrescriptionReducerString = '';
export let previousMedicationString = '';

export function setPrescriptionLastSaved(ticks = 0): void {
  prescriptionLastSaved = ticks;
}

export function setPreviousPrescriptionReducer(text = ''): void {
  previousPrescriptionReducerString = text;
}

export function setPreviousMedicationString(text = ''): void {
  previousMedicationString = text;
}

export function forgetSnapshots(): void {
  setPreviousPrescriptionReducer();
  setPreviousMedicationString();
}
