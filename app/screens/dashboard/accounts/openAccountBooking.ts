import { openRoute } from '@/core/navigation/navigate';
import { AppStore } from '@/core/store/store';
import { calculateIndex } from '@/screens/appointments/chooseDay';
import { SET_SELECTED_DATE_INDEX_DASHBOARD } from '@/screens/clinic/slice';
import { type DoctorAccount, isResource } from '../doctorAccount';
import type { AccountTools } from './accountTools';

/** Books a patient with this account, starting at the day that the home shows. */
export function openAccountBooking(
  { navigation }: Pick<AccountTools, 'navigation'>,
  account: DoctorAccount,
  isOnlineConsultation: boolean,
): void {
  const { completeDate, selectedDateIndexDashboard } = AppStore.getState().PhysicalConsultReducer;
  const forResource = isResource(account);
  openRoute(navigation, forResource ? 'AddBookingScreen' : 'PhysicalConsultationScreen', {
    isOnlineConsultation,
    doctorId: account.doctor_id,
    ...(!isOnlineConsultation && { isResource: forResource }),
    selectedDate: undefined,
    isFromDoctorAccount: true,
    selectedDateIndexDashboard,
  });
  AppStore.dispatch({
    type: SET_SELECTED_DATE_INDEX_DASHBOARD,
    payload: completeDate ? calculateIndex(completeDate, new Date()) : 0,
  });
}
