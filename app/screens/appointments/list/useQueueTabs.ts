import { useRef, useState } from 'react';
import type { TwoTabHeaderHandle } from '@/components/tabs/TwoTabHeader';
import type { Tab } from '@/components/tabs/useTabLine';
import { UserData } from '@/core/session/userData';
import { useAppSelector, useDispatch, useFields } from '@/core/store/hooks';
import { AppStore } from '@/core/store/store';
import { isSameDay } from '@/core/time/india';
import { useOnChange } from '@/core/useOnChange';
import {
  type DoctorApptState,
  QUEUE_SET_SELECTED_DOCTOR,
  SET_LOADING,
  SET_QUEUE_SELECTED,
} from '../slice';

const OWN_QUEUE_MS = 100;

/** Only today's patients in the clinic stand in a queue. */
export const hasQueue = ({ consultation_category, selectedDate }: DoctorApptState): boolean =>
  consultation_category === 0 && isSameDay(selectedDate, new Date());

/** The List and Queue tabs. Doctors see their own queue; others choose whose. */
export function useQueueTabs() {
  const switcher = useRef<TwoTabHeaderHandle>(null);
  const current = useRef<Tab>(0);
  const list = useFields(
    'DoctorApptReducer',
    'isQueueSelected',
    'consultation_category',
    'selectedDate',
  );
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const dispatch = useDispatch();
  /** The tabs of a new round stand on the list. */
  const [round, setRound] = useState(0);

  const onTabChanged = (tab: Tab) => {
    if (tab === current.current) return;
    // A slide also ends when another day or category takes the tabs away.
    if (tab === 1 && !hasQueue(AppStore.getState().DoctorApptReducer)) return;
    current.current = tab;
    dispatch({ type: SET_QUEUE_SELECTED, payload: tab === 1 });
    if (clinic.isAdminDoctor || clinic.isStaff) return;
    dispatch({ type: SET_LOADING, payload: true });
    setTimeout(() => {
      const payload = { index: 0, value: UserData.user_id };
      dispatch({ type: QUEUE_SET_SELECTED_DOCTOR, payload });
    }, OWN_QUEUE_MS);
  };

  // The store has left the queue view by itself.
  useOnChange([list.consultation_category, list.selectedDate], () => {
    if (list.isQueueSelected || current.current === 0) return;
    current.current = 0;
    setRound(round + 1);
  });

  useOnChange([clinic.selectedClinic, clinic.selectedDoctors], () => {
    if (current.current === 1) switcher.current?.moveToLeft();
  });

  return { switcher, onTabChanged, round };
}
