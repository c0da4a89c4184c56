import { dateFormat } from '../../../core/dates';
import { AppStore } from '../../../core/store';
import { dayQuery, FETCH_DOCTOR_APPT_EVENT, type FetchOptions } from '../../appointments/query';
import type { ClinicModuleState } from '../slice';

/** Doctors act for themselves in their own practice and as consultants; all others for those selected. */
export function hasDoctorsToShow({
  isMyClinic,
  isConsultant,
  isStaff,
  selectedDoctors,
}: ClinicModuleState): boolean {
  return ((isMyClinic || isConsultant) && !isStaff) || selectedDoctors.length > 0;
}

export const showsSomeDoctors = ({ selectedDoctors, allDoctorAccounts }: ClinicModuleState) =>
  selectedDoctors.length !== allDoctorAccounts.length;

/** Asks for the selected day of the selected doctors. */
export function fetchDay(options: FetchOptions = {}): void {
  const { ClinicModuleReducer, DoctorApptReducer } = AppStore.getState();
  AppStore.dispatch({
    type: FETCH_DOCTOR_APPT_EVENT,
    payload: dayQuery(ClinicModuleReducer, dateFormat(DoctorApptReducer.selectedDate)),
    params: { isFromSelectDocHeader: showsSomeDoctors(ClinicModuleReducer), ...options },
  } as any);
}
