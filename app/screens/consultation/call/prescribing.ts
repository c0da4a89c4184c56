import { GlobalLoader } from '@/core/notices/loaders';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { AppStore } from '@/core/store/store';
import { palette } from '@/core/theme';
import { convertToReducerObjPrescription } from '@/screens/prescription/olderSaved';
import {
  RESET_DATA,
  SET_APPOINTMENT_INFO,
  SET_DATA_FOR_PRESCRIPTION,
  SET_LMP,
} from '@/screens/prescription/olderSlice';
import { initialOlderPrescription } from '@/screens/prescription/olderState';
import { isFemale } from '@/screens/prescription/types';
import { getVitals } from '@/services/prescription';
import { viewPrescription } from '@/services/prescriptionOutput';
import type { Call } from './Call';

/** 511 is an answer too: nothing has been saved. */
const known = { accept: [200, 511], say: false };

const editorState = () => AppStore.getState().PresciptionIntitals;

/** Not so after a failed load, nor once the editor has been emptied or given another appointment. */
function isLoaded({ id }: Call): boolean {
  const { appointment_id, patient_info } = editorState();
  return String(appointment_id) === id && patient_info !== initialOlderPrescription.patient_info;
}

/** Gives the reason when the saved prescription could not be had. */
async function load(call: Call): Promise<string | undefined> {
  const saved = await ask(() => viewPrescription(call.body), known);
  if (!saved.ok) return saved.message;
  const vitals = await ask(() => getVitals(call.body), known);
  if (!vitals.ok) return vitals.message;
  if (call.isClosed) return undefined;
  const { appointment } = call.state;
  const loaded = convertToReducerObjPrescription(
    saved.reply.prescription_data?.textual || {},
    true,
    appointment.id ?? '',
    appointment,
    false,
    vitals.reply.data?.[0] ?? {},
  );
  const { showSessionExtensionPopUp } = editorState();
  const payload = { ...loaded, showSessionExtensionPopUp };
  AppStore.dispatch({ type: SET_DATA_FOR_PRESCRIPTION, payload });
  return undefined;
}

/** The prescription holds the doctor's private notes: no other device asks for it. */
export function preloadPrescription(call: Call): void {
  AppStore.dispatch({ type: RESET_DATA });
  if (call.isDoctor) call.preload = load(call);
}

/** An editor that opened blank would save its blanks over what is stored. */
export async function writeEprescription(call: Call): Promise<void> {
  if (!isLoaded(call)) {
    GlobalLoader.showLoader();
    await call.preload;
    const failure = isLoaded(call) ? undefined : await load(call);
    GlobalLoader.hideLoader();
    if (failure) return showSnackBar(failure, palette.lightRed);
  }
  if (call.isClosed || !call.navigation.isFocused()) return;
  const { appointment } = call.state;
  AppStore.dispatch({ type: SET_APPOINTMENT_INFO, payload: appointment.id });
  AppStore.dispatch({ type: SET_LMP, payload: isFemale(appointment.patient_gender) });
  call.navigation.push('PrescriptionPatientDetails', {
    appointmentId: appointment.id ?? '',
    patientdob: appointment.patient_dob,
    patientid: appointment.patient_id,
    patientname: appointment.patient_name,
    patientphone: appointment.patient_phone,
    isFromVideo: true,
  });
}
