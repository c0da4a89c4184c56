import { AppStore } from '@/core/store/store';
import { SAVE_NOW, setPrescriptionLastSaved } from './autosave';
import { type DrugListOptions, type DrugListSave, runDrugSave } from './jobs/drugSaving';
import { type AutoSaveMessage, runAutoSave } from './jobs/saving';

export type { DrugListSave };

/**
 * Saves what has changed, now. True when the backend has all of the prescription, saves that were
 * still under way included; a failure is said here. Nothing is saved while the autosave is off.
 */
export function forceSave(message?: AutoSaveMessage): Promise<boolean> {
  setPrescriptionLastSaved(SAVE_NOW);
  return runAutoSave(AppStore, message);
}

/**
 * Saves the drugs as they stand, after the drug saves before it. The state gets the new ids and keeps
 * whatever is typed meanwhile. The caller says what went wrong.
 */
export const saveDrugList = (options?: DrugListOptions): Promise<DrugListSave> =>
  runDrugSave(AppStore, options);
