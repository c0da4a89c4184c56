import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useLayoutEffect, useRef } from 'react';
import { useDispatch } from '@/core/store/hooks';
import { isEmptyObject } from '@/core/text';
import { useIsOnline } from '@/core/useNetwork';
import { SET_MED_IS_LOADING, SET_REFRESHING_MED } from '../slice';
import { getThemeStatus, leaveTheme } from '../theme/themeStatus';
import { useBusy } from '../useBusy';
import { sectionsOf, useUpdates } from '../useUpdates';
import { callInitialSetupApi, loadSpecialities } from './loadHome';

/** The screen is still sliding out. */
const LEAVING_MS = 200;

/** When the home loads, its loader, and the theme that comes and goes with it. */
export function useHome() {
  const dispatch = useDispatch();
  const isOnline = useIsOnline();
  const { isLoading, selectedSpecilization, specialityForUser, specialityList } = useUpdates(
    (state) => state,
  );

  useFocusEffect(getThemeStatus);
  useEffect(() => () => leaveTheme(LEAVING_MS), []);
  useBusy(isLoading);

  // A load goes back to the doctor's own speciality. Under a listing that would take its rows away,
  // so after a loss of the network it waits until the home is in front.
  const isDue = useRef(true);
  useLayoutEffect(() => {
    if (!isOnline) isDue.current = true;
  }, [isOnline]);
  useFocusEffect(
    useCallback(() => {
      if (!isOnline || !isDue.current) return;
      isDue.current = false;
      void callInitialSetupApi();
    }, [isOnline]),
  );

  /** The chosen speciality once more, and whatever the first load could not get. */
  const loadAgain = (waiting: string) => () => {
    if (!isOnline) return;
    if (isEmptyObject(specialityForUser)) return void callInitialSetupApi();
    if (specialityList.length === 0) void loadSpecialities();
    dispatch({ type: waiting, payload: true });
    dispatch(sectionsOf(selectedSpecilization));
  };
  return { refresh: loadAgain(SET_REFRESHING_MED), retry: loadAgain(SET_MED_IS_LOADING) };
}
