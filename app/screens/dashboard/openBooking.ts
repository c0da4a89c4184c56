import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import type { DoctorProfileInfo } from '@/core/records/doctorProfile';

/** Opens the booking that was chosen in `BookConsultation`: instant, in the clinic or online. */
export function openBooking(
  option: number,
  navigation: AppNavigation,
  profile: DoctorProfileInfo,
  params: { isFromDoctorDashBoard?: boolean } = {},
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
