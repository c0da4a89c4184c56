import { getClinicList } from '../services/practice';
import { isFromInstantConsultationLink } from './consultationLink';
import { type AppNavigation, openRoute, resetTo } from './navigate';
import { persistentStore } from './storage';
import type { UserRecord } from './userData';

const HOME = 'MultipleDoctorAccountDashboardScreen';

/**
 * Lands a doctor or staff member on the home. The clinic list only delays the landing: without a
 * connection the home opens as it does after an answer.
 */
export async function navugateToDoctorDashboardAfterDoctorLogin(
  { navigation }: { navigation: AppNavigation },
  isFromDoctorOnboard: boolean | null,
  user: UserRecord,
): Promise<void> {
  const isStaff = user.user_type === 'staff';
  const reply = await getClinicList(isStaff ? user.staff_id : user.user_id, isStaff).catch(
    () => null,
  );
  void persistentStore.setItem('isFreshLoginShowQueueGuidance', 'true');
  const isWithoutClinic = reply !== null && !reply.clinc_list?.length;
  if (isWithoutClinic && !isStaff && !isFromDoctorOnboard && !isFromInstantConsultationLink) {
    setTimeout(() => openRoute(navigation, HOME), 1000);
  }
  resetTo(navigation, HOME, { isFromDoctorOnboard });
}
