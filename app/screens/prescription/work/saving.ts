import { showSnackBar } from '@/core/notices/snackbar';
import { UserData } from '@/core/session/userData';
import type { WorkerHandler, WorkerRun } from '@/core/store/workers';
import { palette } from '@/core/theme';
import { addEditVitals, updatePrescription } from '@/services/prescription';
import type { ServiceReply } from '@/services/request';
import {
  prescriptionLastSaved,
  previousMedicationString,
  previousPrescriptionReducerString,
  previousVitalsString,
  SAVE_NOW,
  setPrescriptionLastSaved,
  setPreviousMedicationString,
  setPreviousPrescriptionReducer,
  setPreviousVitalsString,
} from '../autosave';
import { saveInTurn } from '../saveInTurn';
import { PRESCRIPTION_LAST_SAVE, SET_MEDICATION } from '../slice';
import type { PrescriptionState } from '../state';
import { parseVitalsPayload } from '../vitalsWire';
import { saveDrugs, withSavedIds } from './savedDrugs';
import { parseUpdatePrescriptionPayload, type UpdateOverrides } from './updatePayload';

const stateOf = (run: WorkerRun): PrescriptionState => run.getState().prescriptionReducer;

/** The message of a save that has failed; "" when all is saved. */
async function failureOf(save: Promise<ServiceReply>): Promise<string> {
  const reply: Partial<ServiceReply> = await save.catch(() => ({}));
  if (Number(reply?.statusCode) === 200) return '';
  return reply?.message || reply?.errorMessage || 'Save Prescription Failed';
}

/** A failed part counts as never sent, so that the next save sends it again. */
async function saveText(state: PrescriptionState, overrides: UpdateOverrides): Promise<string> {
  setPreviousPrescriptionReducer(JSON.stringify(state));
  const body = parseUpdatePrescriptionPayload(state, UserData.user_id, overrides);
  const failure = await failureOf(
    saveInTurn(`text ${state.prescription_id}`, (cancelToken) =>
      updatePrescription({ ...body, cancelToken }),
    ),
  );
  if (failure) setPreviousPrescriptionReducer();
  return failure;
}

async function saveVitals({ vitals, appointment_id }: PrescriptionState): Promise<string> {
  setPreviousVitalsString(JSON.stringify(vitals));
  const sender = { appointment_id, user_id: UserData.user_id, user_type: 'doctor' };
  const body = { ...sender, ...parseVitalsPayload(vitals) };
  const failure = await failureOf(
    saveInTurn(`vitals ${appointment_id}`, (cancelToken) =>
      addEditVitals({ ...body, cancelToken }),
    ),
  );
  if (failure) setPreviousVitalsString();
  return failure;
}

async function saveMedication(
  { prescription_id, medication }: PrescriptionState,
  isTemplate: boolean,
  run: WorkerRun,
): Promise<string> {
  const sent = JSON.stringify(medication);
  setPreviousMedicationString(sent);
  const save = { prescription_id, medication, isTemplate, doctor_id: UserData.user_id };
  const failure = await failureOf(saveDrugs(save));
  if (failure) {
    setPreviousMedicationString();
    return failure;
  }
  // Only the new ids are taken over: the doctor may have written on, or opened another prescription.
  const present = stateOf(run);
  const payload = withSavedIds(present.medication);
  if (payload !== present.medication) run.dispatch({ type: SET_MEDICATION, payload });
  if (present.medication === medication && previousMedicationString === sent) {
    setPreviousMedicationString(JSON.stringify(payload));
  }
  return '';
}

/** Tells how it went, and, while the prescription is still open, when to save again. */
function conclude(run: WorkerRun, { prescription_id }: PrescriptionState, failure = ''): void {
  if (failure) showSnackBar(failure, palette.lightRed);
  if (stateOf(run).prescription_id !== prescription_id) return;
  setPrescriptionLastSaved(failure ? SAVE_NOW : 0);
  if (!failure) run.dispatch({ type: PRESCRIPTION_LAST_SAVE, payload: 0 });
}

export const saveNow: WorkerHandler = async ({ payload }, run) => {
  const state = stateOf(run);
  conclude(run, state, await saveText(state, payload ?? {}));
};

let savesUnderWay = 0;

/**
 * A tick of the autosave. It saves when the count says so: what has changed since it was last sent,
 * and always what comes with a message of its own, such as a new status.
 */
export const autoSave: WorkerHandler = async ({ payload = {} }, run) => {
  const state = stateOf(run);
  if (!state.isAutoSave || !state.prescription_id) return;
  if (prescriptionLastSaved < SAVE_NOW) {
    run.dispatch({ type: PRESCRIPTION_LAST_SAVE, payload: prescriptionLastSaved });
    setPrescriptionLastSaved(prescriptionLastSaved + 1);
    return;
  }

  const isTemplate = !!payload.template_selected;
  const saves = [
    (payload.prescription_status || JSON.stringify(state) !== previousPrescriptionReducerString) &&
      saveText(state, payload),
    JSON.stringify(state.vitals) !== previousVitalsString && saveVitals(state),
    (isTemplate || JSON.stringify(state.medication) !== previousMedicationString) &&
      saveMedication(state, isTemplate, run),
  ].filter((save) => save !== false);
  if (saves.length === 0) {
    if (savesUnderWay === 0) setPrescriptionLastSaved(0);
    return;
  }
  savesUnderWay += 1;
  const failures = await Promise.all(saves);
  savesUnderWay -= 1;
  conclude(run, state, failures.find(Boolean));
};
