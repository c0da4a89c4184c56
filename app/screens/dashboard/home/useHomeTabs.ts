import { useMemo, useRef, useState } from 'react';
import type { TwoTabHeaderHandle } from '@/components/tabs/TwoTabHeader';
import type { Tab } from '@/components/tabs/useTabLine';
import { GlobalLoader } from '@/core/notices/loaders';
import { useAppSelector, useDispatch } from '@/core/store/hooks';
import { useOnChange } from '@/core/useOnChange';
import { SET_QUEUE_SELECTED } from '@/screens/appointments/slice';
import type { HomeParams } from '../routes';
import type { HomeState } from './Home';

/** The tab in front, and what brings the appointments back to the front. */
export function useHomeTabs({ isFromDoctorAccount, counter }: HomeParams, { context }: HomeState) {
  const switcher = useRef<TwoTabHeaderHandle>(null);
  const [tab, setTab] = useState<Tab>(0);
  const [isDropdownOpen, setIsDropdownOpen] = useState(true);
  const [isBackAsked, setIsBackAsked] = useState(Boolean(isFromDoctorAccount));
  const counterValue = useAppSelector((state) => state.DoctorApptReducer.counterValue);
  const selectedClinic = useAppSelector((state) => state.ClinicModuleReducer.selectedClinic);
  const dispatch = useDispatch();
  /** The home is still finding out in which clinic it has opened: that is no change of clinic. */
  const [isOpening, setIsOpening] = useState(true);
  if (isOpening && context !== 'loading') setIsOpening(false);

  // An appointment was booked from a doctor account: it can be seen in the first tab.
  useOnChange([counter, counterValue], () => {
    if (isFromDoctorAccount) setIsBackAsked(true);
  });
  useOnChange([isBackAsked], () => {
    if (!isBackAsked || tab !== 1) return;
    switcher.current?.moveToLeft();
    setIsBackAsked(false);
  });
  useOnChange([selectedClinic], () => {
    if (tab !== 1 || isOpening) return;
    GlobalLoader.hideLoader();
    switcher.current?.moveToLeft();
  });

  return useMemo(() => {
    const onTabChanged = (next: Tab) => {
      setTab(next);
      if (next === 0) dispatch({ type: SET_QUEUE_SELECTED, payload: false });
    };
    return { switcher, tab, isOpening, onTabChanged, isDropdownOpen, setIsDropdownOpen };
  }, [tab, isOpening, isDropdownOpen, dispatch]);
}
