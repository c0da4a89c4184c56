import { useEffect, useLayoutEffect, useState } from 'react';
import { put } from '@/core/store/put';
import { MINUTE, practiceDay } from '@/core/time/india';
import { calculateIndex } from '@/screens/appointments/chooseDay';
import { homeDate, resetBooking } from '../booking/state';
import {
  SET_COMPLETE_DATE,
  SET_CONSULTATION_BOOK_METHOD,
  SET_IS_DATE_SELECTED_FROM_DASHBOARD,
  SET_SELECTED_DATE,
  SET_SELECTED_DATE_INDEX_DASHBOARD,
} from '../slice';
import { hasCards, type Mode } from './stepRules';

const CLOCK_MS = 3000;

/** Begins and ends a booking; one with cards belongs to the screen that chose its procedures. */
export function useStepLife(mode: Mode): void {
  useLayoutEffect(() => {
    if (!hasCards(mode)) resetBooking();
    put(SET_CONSULTATION_BOOK_METHOD, mode === 'online' ? 'online' : 'in-clinic');
    return () => {
      if (!hasCards(mode)) resetBooking();
      const day = practiceDay(homeDate());
      put(SET_SELECTED_DATE, homeDate());
      put(SET_IS_DATE_SELECTED_FROM_DASHBOARD, true);
      put(SET_COMPLETE_DATE, day);
      put(SET_SELECTED_DATE_INDEX_DASHBOARD, calculateIndex(day, new Date()));
    };
  }, [mode]);
}

const thisMinute = () => Math.floor(Date.now() / MINUTE) * MINUTE;

/** The present minute, by which a customised time runs out. */
export function useMinute(): number {
  const [minute, setMinute] = useState(thisMinute);
  useEffect(() => {
    const timer = setInterval(() => setMinute(thisMinute()), CLOCK_MS);
    return () => clearInterval(timer);
  }, []);
  return minute;
}
