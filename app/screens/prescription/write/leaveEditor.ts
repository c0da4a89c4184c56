import { AppEventBus } from '@/core/eventBus';
import { type AppNavigation, openRoute, returnTo } from '@/core/navigation/navigate';
import { AppStore } from '@/core/store/store';
import { getFormattedDateForFollowupPrescription } from '@/core/time/dates';
import { dayQuery, FETCH_DOCTOR_APPT_EVENT } from '@/screens/appointments/query';
import { MyPatientsDetailRefresh } from '@/screens/my-patients/events';
import { forceSave } from '../save';

/** Back to where the appointment was opened, past all steps and the appointment's prescriptions. */
export function leaveEditor(navigation: AppNavigation): void {
  const { prescriptionReducer, ClinicModuleReducer, DoctorApptReducer } = AppStore.getState();
  void forceSave();
  if (prescriptionReducer.isFromMyPatientsDetail) {
    AppEventBus.emit(MyPatientsDetailRefresh);
    returnTo(navigation, 'MyPatientsDetailScreen');
    return;
  }
  const day = getFormattedDateForFollowupPrescription(DoctorApptReducer.selectedDate, true);
  AppStore.dispatch({ type: FETCH_DOCTOR_APPT_EVENT, payload: dayQuery(ClinicModuleReducer, day) });
  openRoute(navigation, 'MultipleDoctorAccountDashboardScreen');
}
