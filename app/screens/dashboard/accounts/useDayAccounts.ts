import { useEffect } from 'react';
import { pause } from '@/core/pause';
import { usePages } from '@/core/requests/usePages';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { AppStore, type RootState } from '@/core/store/store';
import { useOnChange } from '@/core/useOnChange';
import { DOCTOR_ACCOUNT_LIST } from '@/screens/appointments/slice';
import type { DoctorAccount } from '../doctorAccount';
import { accountPage, idOfAccount } from './accountPage';
import { accountQuery } from './accountQuery';

/** Filters change together: what they leave is asked for once. */
const SETTLE_MS = 100;
/** On a phone new cards wait until the list that a finger has thrown comes to its end. */
const REST_MS = 500;

/** The accounts of the home's day, asked for anew whenever other ones are wanted. */
export function useDayAccounts(isTablet: boolean) {
  const queryOf = (state: RootState, page: number) => {
    const doctors = state.ClinicModuleReducer.filteredListDoctorAccounts;
    return accountQuery(state, UserData, { doctors, page, size: isTablet ? 10 : 5 });
  };
  const wanted = useAppSelector((state) => JSON.stringify(queryOf(state, 1)));
  const pages = usePages([wanted], {
    idOf: idOfAccount,
    load: async (page, need) => {
      if (page === 1) await pause(SETTLE_MS);
      const accounts = await accountPage(queryOf(AppStore.getState(), page), need);
      if (!isTablet) await pause(REST_MS);
      return accounts;
    },
  });
  useSharedRows(pages.rows, pages.restart);
  return pages;
}

/** The rows stand in the store too, where the search empties them when it may have changed some. */
function useSharedRows(rows: readonly DoctorAccount[], onEmptied: () => void): void {
  useEffect(() => void AppStore.dispatch({ type: DOCTOR_ACCOUNT_LIST, payload: rows }), [rows]);
  useEffect(() => () => void AppStore.dispatch({ type: DOCTOR_ACCOUNT_LIST, payload: [] }), []);
  const isEmpty = useAppSelector((state) => state.DoctorApptReducer.doctorAccounts.length === 0);
  useOnChange([isEmpty], () => {
    if (isEmpty && rows.length > 0) onEmptied();
  });
}
