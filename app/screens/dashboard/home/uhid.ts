import { GlobalLoader } from '@/core/notices/loaders';
import { AppStore } from '@/core/store/store';
import { SET_PATIENT_UHID_ENABLED } from '@/screens/appointments/slice';
import { getPatientUhidList } from '@/services/practice';
import { askForUser } from './askForUser';

/** Whether the selected clinic gives its patients ids of its own. The own practice has none to give. */
export async function hitGetPatientUhidList(): Promise<void> {
  const { clinic_id } = AppStore.getState().ClinicModuleReducer.selectedClinic;
  const answer = clinic_id ? await askForUser(() => getPatientUhidList({ clinic_id })) : undefined;
  GlobalLoader.hideLoader();
  // The clinic may have been changed meanwhile.
  const isSelected = AppStore.getState().ClinicModuleReducer.selectedClinic.clinic_id === clinic_id;
  if (!answer?.ok || !isSelected) return;
  AppStore.dispatch({
    type: SET_PATIENT_UHID_ENABLED,
    payload: Boolean(answer.reply.patient_uhid_enabled),
  });
}
