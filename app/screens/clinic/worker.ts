import type { Worker } from '@/core/store/workers';
import { patientSearch } from '@/services/clinic';
import { AutoFillPatientDetails, SET_PATIENT_LIST } from './slice';

/** Answers the patient searches of a booking. A failed search leaves the list as it was. */
export const PhysicalConsultationSaga: Worker = (host) => {
  host.latest(AutoFillPatientDetails, async (action, run) => {
    const reply = await run.wait(patientSearch(action.payload).catch(() => null));
    if (reply) run.dispatch({ type: SET_PATIENT_LIST, payload: reply.patient_list ?? [] });
  });
};
