import type { Worker, WorkerHandler } from '@/core/store/workers';
import { medUpdatesSearchArticle, muDisplay } from '@/services/updates';
import { isFinding } from './refusal';
import {
  MED_FETCH_FAILED,
  SET_LOAD_MORE_SEARCH,
  SET_MED_DISPLAY,
  SET_MED_IS_LOADING,
  SET_REFRESHING_MED,
  searchPage,
} from './slice';

export const SearchMedUpdates = 'SearchMedUpdates';
export const CallDisplayMedUpdates = 'CallDisplayMedUpdates';

const nothingFound = searchPage({ data: [], total_count: 0 }, 1);

/** One page of a search, from 1. Without words there is nothing to ask for. */
const searchMedUpdates: WorkerHandler = async ({ type, payload }, run) => {
  if (!payload?.search) {
    run.dispatch(nothingFound);
    return run.dispatch({ type: SET_MED_IS_LOADING, payload: false });
  }
  const page: number = payload.page_index;
  run.dispatch({ type: page === 1 ? SET_MED_IS_LOADING : SET_LOAD_MORE_SEARCH, payload: true });
  const reply = await run.wait(medUpdatesSearchArticle(payload).catch(() => null));
  if (reply !== null && isFinding(reply)) {
    const { data, total_count } = reply;
    // Without a count the screen asks for no further page.
    run.dispatch(searchPage(data ? { data, total_count } : { data: [] }, page));
  } else {
    run.dispatch({ type: MED_FETCH_FAILED, payload: type });
    // The rows of other words go; the earlier pages of these words stay.
    run.dispatch(page === 1 ? nothingFound : { type: SET_LOAD_MORE_SEARCH, payload: false });
  }
  run.dispatch({ type: SET_MED_IS_LOADING, payload: false });
};

/** The sections of the home. Without an answer it keeps those that it has. */
const callDisplayMedUpdates: WorkerHandler = async ({ type, payload }, run) => {
  const reply = await run.wait(muDisplay(payload).catch(() => null));
  if (reply !== null && isFinding(reply)) {
    run.dispatch({ type: SET_MED_DISPLAY, payload: reply.data });
  } else {
    run.dispatch({ type: SET_REFRESHING_MED, payload: false });
    run.dispatch({ type: MED_FETCH_FAILED, payload: type });
  }
  run.dispatch({ type: SET_MED_IS_LOADING, payload: false });
};

export const MedUpdatesSaga: Worker = (host) => {
  host.latest(SearchMedUpdates, searchMedUpdates);
  host.latest(CallDisplayMedUpdates, callDisplayMedUpdates);
};
