import { useAppSelector } from '@/core/store/hooks';
import { put } from '@/core/store/put';
import type { Id, PEMRecipientRecord } from '../records';
import {
  RESET_ARTICLE,
  SET_SELECTED_PATIENTS,
  SET_SELECTED_PATIENTS_UNIQUE_IDS,
} from '../shareSlice';
import { uniqueIdOf } from './recipients';

export const useDraft = () => useAppSelector((state) => state.PEMShareContentReducer);

export const clearDraft = () => put(RESET_ARTICLE);

export function choosePatients(rows: PEMRecipientRecord[]): void {
  put(SET_SELECTED_PATIENTS, rows);
  put(SET_SELECTED_PATIENTS_UNIQUE_IDS, rows.map(uniqueIdOf));
}

export function beginDraftFor(patient_id: Id | undefined): void {
  clearDraft();
  put(SET_SELECTED_PATIENTS, [{ patient_id }]);
  put(SET_SELECTED_PATIENTS_UNIQUE_IDS, [{ patient_id }]);
}
