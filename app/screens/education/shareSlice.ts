import type { Action } from '@/core/store/action';
import type { PEMArticleRecord, PEMMediaRecord, PEMRecipientRecord } from './records';

export const SET_SELECTED_MEDIA = 'SET_SELECTED_MEDIA';
export const SET_NVR_CONTENT = 'SET_NVR_CONTENT';
export const SET_SELECTED_PATIENTS = 'SET_SELECTED_PATIENTS';
export const SET_SELECTED_PATIENTS_UNIQUE_IDS = 'SET_SELECTED_PATIENTS_UNIQUE_IDS';
export const SET_PEM_DESC = 'SET_PEM_DESC';
export const RESET_ARTICLE = 'RESET_ARTICLE';

const initialState = {
  /** Nothing is attached while it has no `uri`. */
  media: {} as Partial<PEMMediaRecord> | null | undefined,
  NVRContent: [] as PEMArticleRecord[],
  selectedPatients: [] as PEMRecipientRecord[],
  /** One key for each chosen patient, in the same order. A patient who is given is their own key. */
  selectedPatientsUniqueIds: [] as (string | PEMRecipientRecord)[],
  description: '',
};

export type PEMShareContentState = typeof initialState;

const lists: Record<string, keyof PEMShareContentState> = {
  [SET_NVR_CONTENT]: 'NVRContent',
  [SET_SELECTED_PATIENTS]: 'selectedPatients',
  [SET_SELECTED_PATIENTS_UNIQUE_IDS]: 'selectedPatientsUniqueIds',
};

/** The post that a doctor is writing, while several screens work on it. */
export function PEMShareContentReducer(
  state: PEMShareContentState = initialState,
  { type, payload }: Action,
): PEMShareContentState {
  if (lists[type]) {
    return Array.isArray(payload) ? { ...state, [lists[type]]: [...payload] } : state;
  }
  switch (type) {
    case SET_SELECTED_MEDIA:
      return { ...state, media: payload };
    case SET_PEM_DESC:
      return { ...state, description: payload };
    case RESET_ARTICLE:
      return initialState;
    default:
      return state;
  }
}
