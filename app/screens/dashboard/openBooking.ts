import { type AppNavigation, openRoute, type RouteParams } from '@/core/navigation/navigate';

/** Opens the booking that was chosen in `BookConsultation`: instant, in the clinic or online. */
export function openBooking(
  option: number,
  navigation: AppNavigation,
  profile: RouteParams,
  params: RouteParams = {},
): void {
  if (option === 0) {
    openRoute(navigation, 'InstantConsultationScreen', {
      doctorMyProfile: { doctor_profile_info: profile },
      ...params,
    });
  } else {
    openRoute(navigation, 'PhysicalConsultationScreen', {
      isOnlineConsultation: option === 2,
      ...params,
    });
  }
}
