import { put } from '@/core/store/put';
import { AppStore } from '@/core/store/store';
import {
  searchNVRHealthContent,
  searchTrendingPatientContent,
  serachRecommendedPatientContent,
} from '@/services/education';
import { PEMComponent, type SectionName } from '../sections';
import {
  type FetchFace,
  type PEMState,
  SET_HEALTH_SELECTED_KEYWORDS,
  SET_RC_SELECTED_KEYWORDS,
  SET_TP_SELECTED_KEYWORDS,
} from '../slice';
import {
  FETCH_HEALTH_CONTENT,
  FETCH_HEALTH_KEYWORDS,
  FETCH_PATIENT_SAVED_CONTENT,
  FETCH_RP_CONTENT,
  FETCH_RP_KEYWORDS,
  FETCH_SAVED_CONTENT,
  FETCH_TP_CONTENT,
  FETCH_TP_KEYWORDS,
} from '../worker';

export const ALL = 'All';

export const trending = {
  name: PEMComponent.TrendingPatient,
  whole: 'trendingPatients',
  short: 'short_tp_content',
  fetch: FETCH_TP_CONTENT,
  filter: {
    chips: 'trendingPatientsKeywords',
    selected: 'selectedKeywordTrendingPaitent',
    select: SET_TP_SELECTED_KEYWORDS,
    fetchChips: FETCH_TP_KEYWORDS,
    search: searchTrendingPatientContent,
  },
} as const;

export const recommended = {
  name: PEMComponent.RecommendedContent,
  whole: 'recommendedPatients',
  short: 'short_rc_content',
  fetch: FETCH_RP_CONTENT,
  filter: {
    chips: 'recommendedPatientsKeywords',
    selected: 'selectedKeywordrecommededPaitent',
    select: SET_RC_SELECTED_KEYWORDS,
    fetchChips: FETCH_RP_KEYWORDS,
    search: serachRecommendedPatientContent,
  },
} as const;

export const health = {
  name: PEMComponent.NVRHealthContent,
  whole: 'healthContent',
  short: 'short_hc_content',
  fetch: FETCH_HEALTH_CONTENT,
  filter: {
    chips: 'healthContentKeywords',
    selected: 'selectedKeywordHealthContent',
    select: SET_HEALTH_SELECTED_KEYWORDS,
    fetchChips: FETCH_HEALTH_KEYWORDS,
    search: searchNVRHealthContent,
  },
} as const;

export const saved = {
  name: PEMComponent.ContentSaved,
  whole: 'savedContent',
  short: 'short_saved_content',
  fetch: FETCH_SAVED_CONTENT,
  filter: undefined,
} as const;

export const savedByPatient = {
  name: PEMComponent.ContentSavedPatient,
  whole: 'patientSavedContent',
  short: 'short_saved_patient_content',
  fetch: FETCH_PATIENT_SAVED_CONTENT,
  filter: undefined,
} as const;

const curated = [trending, recommended, health] as const;

export type CuratedSection = (typeof curated)[number];
/** Where a section lies in the store, and how it is asked for. Those without a filter are saved lists. */
export type Section = CuratedSection | typeof saved | typeof savedByPatient;

export const sectionNamed = (name: SectionName): Section =>
  [...curated, saved].find((section) => section.name === name) ?? trending;

/** One that nobody has asked for yet is about to be. */
export const faceOf = ({ faces }: PEMState, { fetch }: Section): FetchFace =>
  faces[fetch] ?? 'loading';

/** Under the keyword that is selected at this moment. */
export function reloadSection({ fetch, filter }: Section): void {
  put(fetch, filter ? { keyword: AppStore.getState().PEMReducer[filter.selected] } : {});
}

export function reloadWithChips(section: Section): void {
  reloadSection(section);
  if (section.filter) put(section.filter.fetchChips);
}

/** The doctor's four lists: an article's bookmark may stand in any of them. */
export function reloadLists(): void {
  for (const section of [...curated, saved]) reloadSection(section);
}

export function loadAllContent(): void {
  for (const section of [...curated, saved]) reloadWithChips(section);
}

export function onKeyWordChanged(
  section: CuratedSection,
  keyword: string,
  articles?: number,
): void {
  put(section.filter.select, keyword);
  put(section.fetch, { keyword, articles });
}
