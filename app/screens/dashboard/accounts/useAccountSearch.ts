import { useCallback, useState } from 'react';
import { Keyboard } from 'react-native';
import { usePages } from '@/core/requests/usePages';
import { useSettled } from '@/core/requests/useSettled';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import type { DoctorAccount } from '../doctorAccount';
import { accountPage, idOfAccount } from './accountPage';
import { accountQuery } from './accountQuery';

const TYPING_MS = 500;
const PAGE_SIZE = 10;

function useAccountsNamed(search: string, when = true) {
  return usePages([search], {
    when,
    idOf: idOfAccount,
    load: (page, need) => {
      const state = AppStore.getState();
      const doctors = state.ClinicModuleReducer.allDoctorAccounts;
      const wanted = { doctors, page, size: PAGE_SIZE, search };
      return accountPage(accountQuery(state, UserData, wanted), need);
    },
  });
}

/** All accounts, and those found by name, which the backend looks for once the typing rests. */
export function useAccountSearch() {
  const [text, setText] = useState('');
  const searched = useSettled(text, text ? TYPING_MS : 0);
  const all = useAccountsNamed('');
  const found = useAccountsNamed(searched, searched !== '');

  const search = (next: string) => {
    if (text && !next) void all.reload();
    setText(next);
  };
  /** Back to all accounts as they were. */
  const clear = () => {
    Keyboard.dismiss();
    setText('');
  };
  /** An account may be in both lists. */
  const changeRow = useCallback(
    (doctorId: string, changes: Partial<DoctorAccount>) => {
      all.change(doctorId, changes);
      found.change(doctorId, changes);
    },
    [all.change, found.change],
  );
  return { text, search, clear, pages: text ? found : all, changeRow };
}
