import { type AppNavigation, openRoute, resetTo, returnTo } from '@/core/navigation/navigate';
import { put } from '@/core/store/put';
import { refreshAppointments } from '@/screens/appointments/refreshAppointments';
import type { ConsultationEntry } from '../params';
import { SET_SELECTED_CONTENT_TAB } from '../slice';

/** There is a screen beneath to go back to. */
export const canBeClosed = (entry: ConsultationEntry): boolean =>
  Boolean(entry.isFromConsultation || entry.isFromApptHistory || entry.isFromPatientDetails);

export const isForOnePatient = (entry: ConsultationEntry): boolean =>
  canBeClosed(entry) || Boolean(entry.isFromAfterConsultation);

export function goOnToRating(navigation: AppNavigation, entry: ConsultationEntry): void {
  resetTo(navigation, 'rateScreen', {
    doNotNavigate: true,
    appointment: entry.appointment ?? {},
    isDoctor: true,
    isDashBord: false,
    isOnHold: entry.isOnHold,
  });
}

/** Back to where the doctor came from, once the post is shared. */
export function positiveActionDialog(navigation: AppNavigation, entry: ConsultationEntry): void {
  if (!navigation.isFocused()) return;
  put(SET_SELECTED_CONTENT_TAB, 0);
  if (entry.isFromConsultation) {
    navigation.pop(2);
  } else if (entry.isFromAfterConsultation) {
    goOnToRating(navigation, entry);
  } else if (entry.isFromPatientDetails) {
    returnTo(navigation, 'MyPatientsDetailScreen');
  } else if (entry.isFromApptHistory) {
    refreshAppointments('', false, true);
    openRoute(navigation, 'MultipleDoctorAccountDashboardScreen');
  } else {
    openRoute(navigation, 'PEMScreen');
  }
}
