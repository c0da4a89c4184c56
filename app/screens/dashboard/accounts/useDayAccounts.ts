import { useCallback, useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { AppStore } from '@/core/store/store';
import { useOnChange } from '@/core/useOnChange';
import { DOCTOR_ACCOUNT_LIST } from '@/screens/appointments/slice';
import { getDoctorAccounts } from '@/services/practice';
import { AccountPages, type RowPlace } from './AccountPages';
import { accountQuery } from './accountQuery';

/** Filters change together: what they leave is asked for once. */
const SETTLE_MS = 100;
/** On a phone new cards wait until the list that a finger has thrown comes to its end. */
const REST_MS = 500;

/** The search empties the rows when it is left: it may have changed some. */
const inStore: RowPlace = {
  read: () => AppStore.getState().DoctorApptReducer.doctorAccounts,
  write: (rows) => AppStore.dispatch({ type: DOCTOR_ACCOUNT_LIST, payload: rows }),
};

/** The accounts of the home's day, asked for anew whenever other ones are wanted. */
export function useDayAccounts(isTablet: boolean) {
  const [pages] = useState(
    () =>
      new AccountPages({
        place: inStore,
        restMs: isTablet ? 0 : REST_MS,
        load: (page, cancelToken) => {
          const state = AppStore.getState();
          const doctors = state.ClinicModuleReducer.filteredListDoctorAccounts;
          const size = isTablet ? 10 : 5;
          const query = accountQuery(state, UserData, { doctors, page, size });
          return getDoctorAccounts({ ...query, cancelToken });
        },
      }),
  );
  const state = useSyncExternalStore(pages.watch, pages.read);
  const rows = useAppSelector((root) => root.DoctorApptReducer.doctorAccounts);
  const { sortOptionFilter, filteredListDoctorAccounts } = useAppSelector(
    (root) => root.ClinicModuleReducer,
  );

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const restart = useCallback(() => {
    clearTimeout(timer.current);
    pages.clear();
    timer.current = setTimeout(pages.first, SETTLE_MS);
  }, [pages]);
  useOnChange([sortOptionFilter, filteredListDoctorAccounts], restart);
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      // The next opening may be in another clinic.
      pages.clear();
    },
    [pages],
  );
  // The search has emptied the list and is about to have it loaded again.
  const isAwaited = rows.length === 0 && state.total > 0 && !state.hasFailed;
  return { pages, state: { ...state, rows, isLoading: state.isLoading || isAwaited }, restart };
}
