import { acting } from '@/core/session/acting';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { dateFormat } from '@/core/time/dates';
import {
  type DoctorApptQuery,
  dayQuery,
  FETCH_DOCTOR_APPT_EVENT,
  type FetchOptions,
} from '@/screens/appointments/query';
import type { ClinicModuleState } from '../slice';

/** Doctors act for themselves in their own practice and as consultants; all others for those selected. */
export const hasDoctorsToShow = (clinic: ClinicModuleState): boolean =>
  acting(UserData, clinic).doctorIds.length > 0;

export const showsSomeDoctors = ({ selectedDoctors, allDoctorAccounts }: ClinicModuleState) =>
  selectedDoctors.length !== allDoctorAccounts.length;

/** The selected day of the selected doctors. */
function selectedQuery(): DoctorApptQuery {
  const { ClinicModuleReducer, DoctorApptReducer } = AppStore.getState();
  return dayQuery(ClinicModuleReducer, dateFormat(DoctorApptReducer.selectedDate));
}

/** Names the selection, to tell whether it is the one that was fetched. Nothing before it has doctors. */
export function selectionKey(): string | undefined {
  if (!hasDoctorsToShow(AppStore.getState().ClinicModuleReducer)) return undefined;
  const { appointment_date, clinic_id, doctor_ids } = selectedQuery();
  return [appointment_date, clinic_id, ...doctor_ids].join();
}

export function fetchDay(options: FetchOptions = {}): void {
  const { ClinicModuleReducer } = AppStore.getState();
  AppStore.dispatch({
    type: FETCH_DOCTOR_APPT_EVENT,
    payload: selectedQuery(),
    params: { isFromSelectDocHeader: showsSomeDoctors(ClinicModuleReducer), ...options },
  });
}
