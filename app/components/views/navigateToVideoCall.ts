import { type AppNavigation, openRoute, type ParamsOf } from '@/core/navigation/navigate';

/** The one road into the consultation call screen. */
export function navigateToVideoCall(
  appointment: ParamsOf<'callScreen'>['appointment'],
  mode: string,
  navigation: AppNavigation,
  userId?: string | number,
  isDoctor?: boolean,
  refreshAppt?: () => void,
): void {
  openRoute(navigation, 'callScreen', {
    // Without an end time the call screen starts the meeting afresh.
    appointment: { ...appointment, isHavingEndTime: false },
    isDoctor,
    userId,
    isVideoCall: mode === 'video' || mode === 'rejoin',
    refreshAppt,
  });
}
