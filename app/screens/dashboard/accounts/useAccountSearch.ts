import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { Keyboard } from 'react-native';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { getDoctorAccounts } from '@/services/practice';
import { AccountPages } from './AccountPages';
import { accountQuery } from './accountQuery';

const TYPING_MS = 500;
const PAGE_SIZE = 10;

function accountsNamed(search: () => string) {
  return new AccountPages({
    load: (page, cancelToken) => {
      const state = AppStore.getState();
      const doctors = state.ClinicModuleReducer.allDoctorAccounts;
      const wanted = { doctors, page, size: PAGE_SIZE, search: search() };
      return getDoctorAccounts({ ...accountQuery(state, UserData, wanted), cancelToken });
    },
  });
}

/** All accounts, and those found by name, which the backend looks for once the typing rests. */
export function useAccountSearch() {
  const typed = useRef('');
  const [text, setText] = useState('');
  const [isTyping, setIsTyping] = useState(false);
  const [all] = useState(() => accountsNamed(() => ''));
  const [found] = useState(() => accountsNamed(() => typed.current));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => {
    void all.first();
    return () => {
      clearTimeout(timer.current);
      all.stop();
      found.stop();
    };
  }, [all, found]);

  const change = (next: string, isSearched: boolean) => {
    clearTimeout(timer.current);
    // What is still on its way was asked for with another text.
    found.stop();
    typed.current = next;
    setText(next);
    setIsTyping(isSearched);
    if (!next) found.clear();
  };
  const search = (next: string) => {
    if (text && !next) all.clear();
    change(next, true);
    timer.current = setTimeout(() => {
      setIsTyping(false);
      void (next ? found : all).replace();
    }, TYPING_MS);
  };
  /** Back to all accounts as they were. */
  const clear = () => {
    Keyboard.dismiss();
    change('', false);
  };

  const pages = text ? found : all;
  const state = useSyncExternalStore(pages.watch, pages.read);
  return {
    text,
    search,
    clear,
    state: { ...state, isLoading: state.isLoading || isTyping },
    more: () => (isTyping ? undefined : pages.more()),
    retry: pages.replace,
    /** An account may be in both lists. */
    changeRow: useRef<AccountPages['change']>((doctorId, changes) => {
      all.change(doctorId, changes);
      found.change(doctorId, changes);
    }).current,
  };
}
