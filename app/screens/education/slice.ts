import type { Action } from '@/core/store/action';
import type { PEMArticleRecord, PEMKeywordRecord } from './records';

export const SET_TP_CONTENT = 'SET_TRENDING_PATIENT_CONTENT';
export const SET_TP_KEYWORDS = 'SET_TRENDING_PATIENT_KEYWORDS';
export const SET_TP_SELECTED_KEYWORDS = 'SET_TP_SELECTED_KEYWORDS';
export const SET_RC_CONTENT = 'SET_RC_CONTENT';
export const SET_RC_KEYWORDS = 'SET_RC_KEYWORDS';
export const SET_RC_SELECTED_KEYWORDS = 'SET_RC_SELECTED_KEYWORDS';
export const SET_HEALTH_CONTENT = 'SET_HEALTH_CONTENT';
export const SET_HEALTH_KEYWORDS = 'SET_HEALTH_KEYWORDS';
export const SET_HEALTH_SELECTED_KEYWORDS = 'SET_HEALTH_SELECTED_KEYWORDS';
export const SET_SAVED_CONTENT = 'SET_SAVED_CONTENT';
export const SET_TOTAL_SAVED_CONTENT = 'SET_TOTAL_SAVED_CONTENT';
export const SET_PATIENT_SAVED_CONTENT = 'SET_PATIENT_SAVED_CONTENT';
export const SET_SELECTED_CONTENT_TAB = 'SET_SELECTED_CONTENT_TAB';
export const RELOAD_MY_CONTENT = 'RELOAD_MY_CONTENT';
export const RESET_PEM = 'RESET_PEM';
/** Its payload names the type of a fetch, with how it stands. */
export const SET_PEM_FETCH_FACE = 'SET_PEM_FETCH_FACE';

export type FetchFace = 'loading' | 'failed' | 'ready';

const SHORT_LIST = 3;

const initialState = {
  trendingPatients: [] as PEMArticleRecord[],
  trendingPatientsKeywords: [] as PEMKeywordRecord[],
  selectedKeywordTrendingPaitent: 'All',
  recommendedPatients: [] as PEMArticleRecord[],
  recommendedPatientsKeywords: [] as PEMKeywordRecord[],
  selectedKeywordrecommededPaitent: 'All',
  healthContent: [] as PEMArticleRecord[],
  healthContentKeywords: [] as PEMKeywordRecord[],
  selectedKeywordHealthContent: 'All',
  savedContent: [] as PEMArticleRecord[],
  totalSavedContent: 0,
  patientSavedContent: [] as PEMArticleRecord[],
  short_tp_content: [] as PEMArticleRecord[],
  short_rc_content: [] as PEMArticleRecord[],
  short_hc_content: [] as PEMArticleRecord[],
  short_saved_content: [] as PEMArticleRecord[],
  short_saved_patient_content: [] as PEMArticleRecord[],
  /** Only the change of these two says something: the feed is to be reloaded, a list was set. */
  reloadMyContent: true,
  loadListAgain: true,
  /** 0 the doctor's own posts, 1 the library. */
  index_tab: 0,
  /** By the type of a fetch. An empty list means "none" only when its fetch is ready. */
  faces: {} as Record<string, FetchFace | undefined>,
};

export type PEMState = typeof initialState;

/** Where an article list goes, whole and cut short. */
const articleLists: Record<string, [whole: keyof PEMState, short: keyof PEMState]> = {
  [SET_TP_CONTENT]: ['trendingPatients', 'short_tp_content'],
  [SET_RC_CONTENT]: ['recommendedPatients', 'short_rc_content'],
  [SET_HEALTH_CONTENT]: ['healthContent', 'short_hc_content'],
  [SET_SAVED_CONTENT]: ['savedContent', 'short_saved_content'],
  [SET_PATIENT_SAVED_CONTENT]: ['patientSavedContent', 'short_saved_patient_content'],
};

const keywordLists: Record<string, keyof PEMState> = {
  [SET_TP_KEYWORDS]: 'trendingPatientsKeywords',
  [SET_RC_KEYWORDS]: 'recommendedPatientsKeywords',
  [SET_HEALTH_KEYWORDS]: 'healthContentKeywords',
};

const values: Record<string, keyof PEMState> = {
  [SET_TP_SELECTED_KEYWORDS]: 'selectedKeywordTrendingPaitent',
  [SET_RC_SELECTED_KEYWORDS]: 'selectedKeywordrecommededPaitent',
  [SET_HEALTH_SELECTED_KEYWORDS]: 'selectedKeywordHealthContent',
  [SET_TOTAL_SAVED_CONTENT]: 'totalSavedContent',
  [SET_SELECTED_CONTENT_TAB]: 'index_tab',
};

/** The library of articles, and what the doctor or patient has saved of it. */
export function PEMReducer(state: PEMState = initialState, { type, payload }: Action): PEMState {
  if (values[type]) return { ...state, [values[type]]: payload };
  if (keywordLists[type]) {
    return Array.isArray(payload) ? { ...state, [keywordLists[type]]: [...payload] } : state;
  }
  if (articleLists[type]) {
    if (!Array.isArray(payload)) return state;
    const [whole, short] = articleLists[type];
    return {
      ...state,
      [whole]: [...payload],
      [short]: payload.slice(0, SHORT_LIST),
      loadListAgain: !state.loadListAgain,
    };
  }
  switch (type) {
    case SET_PEM_FETCH_FACE:
      return { ...state, faces: { ...state.faces, ...payload } };
    case RELOAD_MY_CONTENT:
      return { ...state, reloadMyContent: !state.reloadMyContent };
    case RESET_PEM:
      return initialState;
    default:
      return state;
  }
}
