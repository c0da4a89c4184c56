import { AppStore } from '@/core/store/store';
import { isFemale } from '@/screens/prescription/types';
import { readErx } from '@/screens/prescription-older/opening';
import {
  SET_APPOINTMENT_INFO,
  SET_DATA_FOR_PRESCRIPTION,
  SET_LMP,
} from '@/screens/prescription-older/slice';
import type { Call } from './Call';

/**
 * Read at the press: while the call ran, the prescription may have been written in an editor before this
 * one, or on another device. Without an answer no editor opens, for it would be blank.
 */
export async function writeEprescription(call: Call): Promise<void> {
  const { appointment } = call.state;
  const { id = '' } = appointment;
  const loaded = await readErx({ appointment_id: id }, appointment, false);
  if (!loaded || call.isClosed || !call.navigation.isFocused()) return;
  const { showSessionExtensionPopUp } = AppStore.getState().PresciptionIntitals;
  const put = (type: string, payload: unknown) => AppStore.dispatch({ type, payload });
  put(SET_DATA_FOR_PRESCRIPTION, { ...loaded.reducerObj, showSessionExtensionPopUp });
  put(SET_APPOINTMENT_INFO, id);
  put(SET_LMP, isFemale(appointment.patient_gender));
  call.navigation.push('PrescriptionPatientDetails', {
    appointmentId: id,
    patientdob: appointment.patient_dob,
    patientid: appointment.patient_id,
    patientname: appointment.patient_name,
    patientphone: appointment.patient_phone,
    isFromVideo: true,
  });
}
