import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import { dateFormat } from '@/core/time/dates';
import { calendarActions } from '@/screens/appointments/chooseDay';
import { RESET_APPOINTMENTS, SET_PATIENT_UHID_ENABLED } from '@/screens/appointments/slice';
import {
  getClinicDoctorsList,
  getCompleteStaffInfo,
  getPatientUhidList,
} from '@/services/practice';
import { type ClinicDoctor, type ClinicRecord, CONSULTANT } from './clinicRecords';
import { type ContextChange, changeContext } from './contextChange';
import { connectToSocket, markDayFailed, NO_DOCTORS, relatedDoctorQuery } from './loginFollowUp';
import { SET_ALL_AVAILABLE_DOCTORS, SET_SELECTED_CLINIC } from './slice';

/** Acts in another clinic from now on. `close` runs once the clinic is set, before its doctors come. */
export function chooseClinic(clinic: ClinicRecord, close: () => void): Promise<void> {
  return changeContext(async (change) => {
    AppStore.dispatch({ type: RESET_APPOINTMENTS });
    // The list is back on today; so is what starts with its day, such as a booking.
    calendarActions(dateFormat(), new Date()).forEach(AppStore.dispatch);
    AppStore.dispatch({ type: SET_SELECTED_CLINIC, payload: clinic });
    close();
    connectToSocket(clinic);

    const hasOwnDoctors = clinic.clinic_id && clinic.doctor_role_name !== CONSULTANT;
    const { isStaff } = AppStore.getState().ClinicModuleReducer;
    if (hasOwnDoctors) await selectClinicDoctors(clinic, change);
    else if (isStaff) await selectRelatedDoctors(clinic, change);
    // Doctors act for themselves here.
    else selectAll([]);
    await readUhidSetting(clinic, change);
  });
}

async function selectClinicDoctors({ clinic_id }: ClinicRecord, change: ContextChange) {
  const reply = await change.askWithLoader(() => getClinicDoctorsList(clinic_id));
  selectAll(reply?.doctor_list ?? []);
  if (!reply?.doctor_list) markDayFailed();
}

/** Whether the clinic gives its patients ids of its own. The own practice has none to give. */
async function readUhidSetting({ clinic_id }: ClinicRecord, change: ContextChange) {
  const reply = clinic_id
    ? await change.askWithLoader(() => getPatientUhidList({ clinic_id }))
    : { statusCode: 200 };
  if (Number(reply?.statusCode) !== 200) return;
  AppStore.dispatch({
    type: SET_PATIENT_UHID_ENABLED,
    payload: Boolean(reply?.patient_uhid_enabled),
  });
}

async function selectRelatedDoctors(clinic: ClinicRecord, change: ContextChange) {
  const query = relatedDoctorQuery(UserData.staff_id);
  const reply = await change.askWithLoader(() => getCompleteStaffInfo(query));
  const status = Number(reply?.statusCode);
  if (status !== 200) {
    selectAll([]);
    if (status !== NO_DOCTORS) markDayFailed();
    return;
  }
  const doctors: ClinicDoctor[] = reply?.all_related_doctors ?? [];
  connectToSocket(clinic, doctors);
  selectAll(doctors);
}

function selectAll(doctors: ClinicDoctor[]): void {
  const marked = doctors.map((doctor) => ({ ...doctor, isSelected: true }));
  AppStore.dispatch({ type: SET_ALL_AVAILABLE_DOCTORS, payload: marked });
}
