import { useEffect, useRef } from 'react';
import { dropLink } from '@/core/links/dropLink';
import { type AppNavigation, openRoute, resetTo } from '@/core/navigation/navigate';
import { clearPatientBookingJourneyData, doctorProfileParams } from './journey';
import type { DoctorPageParams } from './params';

/** The ways out of a booking's steps. */

/** Ends the journey, and the link that it came from, on a fresh home. */
export function navigateToPatientDashboard(navigation: AppNavigation): void {
  clearPatientBookingJourneyData();
  dropLink();
  resetTo(navigation, 'PatientDashboardScreen', { doNotNavigate: true });
}

/**
 * Back to the doctor's page for another slot. All that was entered stays. Home, where nobody knows the
 * doctor: a page that was opened above the steps has ended their booking, which began with the login.
 */
export function goToSelectSlot(navigation: AppNavigation): void {
  const page = navigation.getState().routes.find(({ name }) => name === 'DoctorProfile');
  const params = { ...page?.params, ...doctorProfileParams, hardRefresh: true };
  if (params.doctorProfile) openRoute(navigation, 'DoctorProfile', params as DoctorPageParams);
  else navigateToPatientDashboard(navigation);
}

/** Runs when the screen is left backwards: by its arrow, the back key or a swipe. */
export function useOnBack(navigation: AppNavigation, action: () => void): void {
  const newest = useRef(action);
  newest.current = action;
  useEffect(
    () =>
      navigation.addListener('beforeRemove', ({ data }) => {
        if (['GO_BACK', 'POP'].includes(data.action.type)) newest.current();
      }),
    [navigation],
  );
}
