import type { Action } from '@/core/store/action';
import { checkIfDataExists } from './reactions';
import type {
  MedDisplay,
  MedJournalRecord,
  MedSpecialityRecord,
  SearchPage,
  SpecialityChoice,
} from './records';
import { ALL_SPECIALITIES, ownSpeciality } from './speciality';

export const SET_MED_DISPLAY = 'SET_MED_DISPLAY';
export const SET_MED_IS_LOADING = 'SET_MED_IS_LOADING';
export const SET_REFRESHING_MED = 'SET_REFRESHING_MED';
export const SET_SEARCH_LIST_MED_UPDATES = 'SET_SEARCH_LIST_MED_UPDATES';
export const SET_LOAD_MORE_SEARCH = 'SET_LOAD_MORE_SEARCH';
export const SET_MED_SELECTED_SPECIALIZATION = 'SET_MED_SELECTED_SPECIALIZATION';
export const SET_DOCTORS_SPECIALITY = 'SET_DOCTORS_SPECIALITY';
export const SET_DOCTORS_SPECIALITY_LIST = 'SET_DOCTORS_SPECIALITY_LIST';
export const SET_LIKE_DISLIKE_MED = 'SET_LIKE_DISLIKE_MED';
export const SET_MEDUPDATES_LISTING = 'SET_MEDUPDATES_LISTING';
export const RESET_MED = 'RESET_MED';
/** Its payload is the type of the fetch that got no answer. */
export const MED_FETCH_FAILED = 'MED_FETCH_FAILED';

const initialState = {
  /** The sections of the home; an empty list until they are loaded. */
  medDisplay: [] as MedDisplay,
  /** The home, or the first page of a search. */
  isLoading: true,
  isRefreshing: false,
  searchList: [] as SearchPage,
  selectedSpecilization: ALL_SPECIALITIES,
  specialityForUser: {} as Partial<MedSpecialityRecord>,
  specialityList: [] as SpecialityChoice[],
  medListing: [] as MedJournalRecord[],
  /** Flips at every reaction. */
  forceReload: false,
  loadMoreSearch: false,
  /** Types of the fetches that last got no answer: what they left empty does not mean "none". */
  failedFetches: [] as string[],
};

export type MedUpdatesState = typeof initialState;

/** A page of search results carries its number, from 1, beside the payload. */
export type MedUpdatesAction = Action & { pageNo?: number };

export const searchPage = (payload: SearchPage, pageNo: number): MedUpdatesAction => ({
  type: SET_SEARCH_LIST_MED_UPDATES,
  payload,
  pageNo,
});

/** Actions that replace one field by their payload. */
const replaced: Record<string, keyof MedUpdatesState> = {
  [SET_MED_IS_LOADING]: 'isLoading',
  [SET_REFRESHING_MED]: 'isRefreshing',
  [SET_LOAD_MORE_SEARCH]: 'loadMoreSearch',
  [SET_MED_SELECTED_SPECIALIZATION]: 'selectedSpecilization',
  [SET_DOCTORS_SPECIALITY_LIST]: 'specialityList',
  [SET_MEDUPDATES_LISTING]: 'medListing',
};

const withMore = ({ data: held = [] }: SearchPage, { data = [], total_count }: SearchPage) => ({
  data: [...held, ...data],
  total_count,
});

/** What the screens of the medical updates share. */
export function MedUpdatesReducer(
  state: MedUpdatesState = initialState,
  { type, payload, pageNo }: MedUpdatesAction,
): MedUpdatesState {
  if (replaced[type]) return { ...state, [replaced[type]]: payload };
  if (state.failedFetches.includes(type)) {
    return { ...state, failedFetches: state.failedFetches.filter((failed) => failed !== type) };
  }
  switch (type) {
    case SET_MED_DISPLAY:
      return { ...state, medDisplay: payload ?? {}, isRefreshing: false };
    case SET_SEARCH_LIST_MED_UPDATES:
      return {
        ...state,
        searchList: pageNo === 1 ? payload : withMore(state.searchList, payload),
        isLoading: false,
        isRefreshing: false,
        loadMoreSearch: false,
      };
    case SET_DOCTORS_SPECIALITY:
      return {
        ...state,
        specialityForUser: payload,
        selectedSpecilization: ownSpeciality(payload),
      };
    case SET_LIKE_DISLIKE_MED:
      return { ...state, ...checkIfDataExists(state, payload), forceReload: !state.forceReload };
    case MED_FETCH_FAILED:
      return { ...state, failedFetches: [...state.failedFetches, payload] };
    case RESET_MED:
      return initialState;
    default:
      return state;
  }
}
