import { showSnackBar } from '@/core/notices/snackbar';
import { UserData } from '@/core/session/userData';
import type { WorkerHandler } from '@/core/store/workers';
import { palette } from '@/core/theme';
import { updatePrescription } from '@/services/prescription';
import {
  prescriptionLastSaved,
  previousMedicationString,
  previousPrescriptionReducerString,
  SAVE_NOW,
  setPrescriptionLastSaved,
  setPreviousPrescriptionReducer,
} from '../autosave';
import { saveInTurn } from '../saveInTurn';
import { PRESCRIPTION_LAST_SAVE } from '../slice';
import type { PrescriptionState } from '../state';
import { areVitalsOwed, saveVitals } from '../vitalsSaving';
import { saveMedication } from './drugSaving';
import {
  failedParts,
  type Host,
  markUnsaved,
  messageOf,
  type Outcome,
  stateOf,
  track,
} from './outcomes';
import { parseUpdatePrescriptionPayload, type UpdateOverrides } from './updatePayload';

/** What a forced save may say beside the prescription. */
export interface AutoSaveMessage {
  /** A template has just taken the place of the drugs. */
  template_selected?: boolean;
  prescription_status?: string;
  is_shared?: boolean;
}

export function sendText(state: PrescriptionState, overrides?: UpdateOverrides): Promise<Outcome> {
  const body = parseUpdatePrescriptionPayload(state, UserData.user_id, overrides);
  const save = saveInTurn(`text ${state.prescription_id}`, (cancelToken) =>
    updatePrescription({ ...body, cancelToken }),
  );
  return track(state.prescription_id, 'text', save);
}

export function sendVitals({
  appointment_id,
  prescription_id,
}: PrescriptionState): Promise<Outcome> {
  const sender = { user_id: UserData.user_id, user_type: 'doctor' };
  return track(prescription_id, 'vitals', saveVitals(appointment_id, sender));
}

/** A part that fails counts as never sent, so that the next save sends it again. */
async function saveText(state: PrescriptionState, text: string, overrides: UpdateOverrides) {
  setPreviousPrescriptionReducer(text);
  const outcome = await sendText(state, overrides);
  if (!outcome.ok && previousPrescriptionReducerString === text) setPreviousPrescriptionReducer();
  return outcome;
}

/** Says what failed and, while the prescription is still open, how it stands and when to save again. */
async function conclude(
  host: Host,
  { prescription_id }: PrescriptionState,
  saves: Promise<Outcome>[],
): Promise<boolean> {
  const failure = (await Promise.all(saves)).find(({ ok }) => !ok);
  if (failure) showSnackBar(messageOf(failure) || 'Save Prescription Failed', palette.lightRed);
  const isSaved = (await failedParts(prescription_id)).length === 0;
  if (stateOf(host).prescription_id === prescription_id) {
    if (isSaved) setPrescriptionLastSaved(0);
    else markUnsaved(host);
    if (isSaved && saves.length > 0) host.dispatch({ type: PRESCRIPTION_LAST_SAVE, payload: 0 });
  }
  return isSaved && !failure;
}

export const saveNow: WorkerHandler = async ({ payload }, run) => {
  const state = stateOf(run);
  if (!state.prescription_id) return;
  await conclude(run, state, [saveText(state, JSON.stringify(state), payload ?? {})]);
};

/**
 * A tick of the autosave. It saves when the count says so: what has changed since it was last sent,
 * and always what comes with a message of its own, such as a new status.
 */
export async function runAutoSave(host: Host, message: AutoSaveMessage = {}): Promise<boolean> {
  const state = stateOf(host);
  if (!state.isAutoSave || !state.prescription_id) return false;
  if (prescriptionLastSaved < SAVE_NOW) {
    host.dispatch({ type: PRESCRIPTION_LAST_SAVE, payload: prescriptionLastSaved });
    setPrescriptionLastSaved(prescriptionLastSaved + 1);
    return false;
  }

  const isTemplate = !!message.template_selected;
  const [text, drugs] = [state, state.medication].map((part) => JSON.stringify(part));
  const saves: Promise<Outcome>[] = [];
  if (message.prescription_status || text !== previousPrescriptionReducerString) {
    saves.push(saveText(state, text, message));
  }
  if (areVitalsOwed(state.appointment_id)) saves.push(sendVitals(state));
  if (isTemplate || drugs !== previousMedicationString) {
    saves.push(saveMedication(host, { isTemplate }));
  }
  return conclude(host, state, saves);
}

export const autoSave: WorkerHandler = async ({ payload }, run) => {
  await runAutoSave(run, payload ?? {});
};
