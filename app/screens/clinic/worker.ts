import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import type { Worker } from '@/core/store/workers';
import { palette } from '@/core/theme';
import { patientSearch } from '@/services/clinic';
import { AutoFillPatientDetails, SET_PATIENT_LIST } from './slice';

const REST_MS = 500;

/** Answers the patient searches of a booking. One whose list was cleared meanwhile is dropped. */
export const PhysicalConsultationSaga: Worker = (host) => {
  host.latest(AutoFillPatientDetails, async (action, run) => {
    const isWanted = () => run.getState().PhysicalConsultReducer.patientSearching;
    await run.delay(REST_MS);
    if (!isWanted()) return;
    const { reply, message } = await run.wait(
      ask(() => patientSearch(action.payload), { say: false }),
    );
    if (!isWanted()) return;
    // Without a word the desk would take a known patient for a new one.
    if (!reply) showSnackBar(message, palette.lightRed);
    run.dispatch({ type: SET_PATIENT_LIST, payload: reply?.patient_list ?? [] });
  });
};
