import { useEffect, useMemo, useState } from 'react';
import { UserData } from '@/core/session/userData';
import { useDispatch } from '@/core/store/hooks';
import { useOnReconnect } from '@/core/useNetwork';
import { journalsIn } from '../cards/journal';
import type { JournalTypeOption } from '../records';
import { searchPage } from '../slice';
import { useBusy } from '../useBusy';
import { useUpdates } from '../useUpdates';
import { SearchMedUpdates } from '../worker';

const PAGE_SIZE = 10;

/** The typed words and what the store holds for them. */
export function useSearch(journalType: JournalTypeOption | undefined) {
  const dispatch = useDispatch();
  const [text, setText] = useState('');
  const { searchList, isLoading, loadMoreSearch, failedFetches } = useUpdates((state) => state);
  const results = searchList.data ?? [];
  // Handed a new array, the list tells of its end again: a page that fails would be asked for ever.
  const rows = useMemo(() => journalsIn(searchList.data), [searchList.data]);
  // A page without a count is the last one.
  const total = searchList.total_count ?? results.length;
  const hasFailed = failedFetches.includes(SearchMedUpdates);

  useEffect(() => {
    dispatch(searchPage({ data: [], total_count: 0 }, 1));
    // A search without words ends the running one, for which the home would go on waiting.
    return () => void dispatch({ type: SearchMedUpdates });
  }, [dispatch]);
  useBusy(isLoading);

  const callSearchApi = (page_index = Math.ceil(results.length / PAGE_SIZE) + 1, words = text) =>
    dispatch({
      type: SearchMedUpdates,
      payload: {
        search: words.trim(),
        user_id: UserData.user_id,
        optimize: false,
        page_size: PAGE_SIZE,
        page_index,
        filter_type: journalType?.name ?? 'All',
        speciality_id: null,
      },
    });
  useOnReconnect(() => {
    if (hasFailed && text.trim() && results.length === 0) callSearchApi();
  });

  return {
    text,
    rows,
    total,
    isLoading,
    loadMoreSearch,
    hasFailed,
    type: (words: string) => {
      callSearchApi(1, words);
      setText(words);
    },
    clear: () => setText(''),
    retry: () => callSearchApi(),
    /** While a first page loads, the rows on show are those of other words. */
    more: () => {
      if (!isLoading && !loadMoreSearch && results.length < total) callSearchApi();
    },
  };
}
