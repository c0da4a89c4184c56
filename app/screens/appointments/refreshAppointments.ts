import { AppStore } from '@/core/store/store';
import { dayQuery, FETCH_DOCTOR_APPT_EVENT } from './query';

/** Asks for the selected day of the selected doctors anew. */
export function refreshAppointments(
  id: string,
  hideLoader?: boolean,
  isFromMyPatientDetails = false,
  isFromReschedule = false,
): void {
  const { ClinicModuleReducer, DoctorApptReducer } = AppStore.getState();
  AppStore.dispatch({
    type: FETCH_DOCTOR_APPT_EVENT,
    payload: dayQuery(ClinicModuleReducer, DoctorApptReducer.selectedDate),
    params: { id, hideLoader, isFromMyPatientDetails, isFromReschedule },
  });
}
