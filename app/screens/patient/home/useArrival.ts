import { useEffect, useRef } from 'react';
import { ASYNC_STORAGE_CONSTANTS } from '@/core/constants';
import { AppEventBus } from '@/core/eventBus';
import { NOTICE_OPENED } from '@/core/links/launchUrl';
import type { ScreenProps } from '@/core/navigation/navigate';
import { checkIfRatingPopNeedsToShow } from '@/core/notices/appReview';
import { useLoaded } from '@/core/requests/useLoaded';
import { setUserData, type UserRecord } from '@/core/session/userData';
import { readJson } from '@/core/storage';
import { kNotableTime } from '@/core/time/clock';
import { setCrashUser } from '@/platform/crashReports';
import { followLink, followNotice, resumeBooking } from './arrival';
import { apiCallForceUpdate, checkStoreVersion } from './updateCheck';

/** Who is signed in. Until that is known, the home asks for nothing. */
export const useStoredUser = () =>
  useLoaded([], async () => {
    const user = await readJson<UserRecord>(ASYNC_STORAGE_CONSTANTS.USER_DATA);
    if (!user) throw new Error('Nobody is signed in');
    return user;
  });

/** What a home does once when it opens, and again whenever the clock or a return calls for it. */
export function useArrival(
  { navigation, route }: ScreenProps<'PatientDashboardScreen'>,
  user: UserRecord | undefined,
  refresh: () => void,
): void {
  const newest = useRef({ refresh, params: route.params });
  newest.current = { refresh, params: route.params };

  useEffect(() => {
    if (!user) return;
    setUserData(user);
    if (!followNotice(navigation)) return;
    setCrashUser({ userId: user.user_id ?? '', role: 'patient' }).catch(() => {});
    followLink(navigation);
    void resumeBooking(navigation, newest.current.params);
    void checkIfRatingPopNeedsToShow();
    const forcing = apiCallForceUpdate();
    void forcing.then(checkStoreVersion);

    const listening = AppEventBus.addListener(kNotableTime, () => {
      if (!followNotice(navigation)) return;
      newest.current.refresh();
      void forcing.then((isForced) => (isForced ? checkStoreVersion(true) : undefined));
    });
    // A phone may report the notice after the return to the foreground, or without any.
    const noticing = AppEventBus.addListener(NOTICE_OPENED, () => followNotice(navigation));
    return () => {
      listening.remove();
      noticing.remove();
    };
  }, [user, navigation]);
}
