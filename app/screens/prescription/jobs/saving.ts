import { showSnackBar } from '@/core/notices/snackbar';
import { isOk } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import type { WorkerHandler } from '@/core/store/workers';
import { palette } from '@/core/theme';
import { updatePrescription } from '@/services/prescription';
import { prescriptionLastSaved, SAVE_NOW, setPrescriptionLastSaved } from '../autosave';
import { saveInTurn } from '../saveInTurn';
import { answered, beginSheet, noteStored, owedFields, sheetOf } from '../sheets';
import { PRESCRIPTION_LAST_SAVE } from '../slice';
import { NOT_SAVED_TEXT, type PrescriptionState } from '../state';
import { areVitalsOwed, saveVitals } from '../vitalsSaving';
import { saveMedication, sendDrugs } from './drugSaving';
import { type Host, markUnsaved, messageOf, type Outcome, outcomeOf, stateOf } from './outcomes';
import { owedText, textOf } from './owedText';
import { noteDrugs, owedDrugs } from './savedDrugs';
import { parseUpdatePrescriptionPayload, type UpdateOverrides } from './updatePayload';

/** What a forced save may say beside the prescription. */
export interface AutoSaveMessage {
  /** A template has just taken the place of the drugs. */
  template_selected?: boolean;
  prescription_status?: string;
  is_shared?: boolean;
}

/** To be told what the editor opens on, or that the prescription has just been created blank. */
export function beginPrescription(state: PrescriptionState): void {
  const { prescription_id, medication } = state;
  const body = parseUpdatePrescriptionPayload(state, UserData.user_id);
  beginSheet(prescription_id, textOf(body));
  noteDrugs(prescription_id, medication);
}

/** Everything but vitals and drugs. A new status is told also when nothing else has changed. */
function sendText(state: PrescriptionState, overrides: UpdateOverrides = {}): Promise<Outcome> {
  const { prescription_id } = state;
  const sheet = sheetOf(prescription_id);
  const save = saveInTurn(`text ${prescription_id}`, async (cancelToken) => {
    if (sheet.isOver) return undefined;
    const isFinal = !!overrides.prescription_status;
    // What was sent without an answer may have arrived late, over what was saved since.
    if (isFinal) {
      for (const name of sheet.unansweredFields.flatMap(Object.keys)) delete sheet.fields[name];
    }
    const whole = parseUpdatePrescriptionPayload(state, UserData.user_id, overrides);
    const { changed, body } = owedText(sheet, whole);
    if (Object.keys(changed).length === 0 && !isFinal) return undefined;
    const send = () => updatePrescription({ ...body, cancelToken });
    const reply = await answered(sheet, changed, send);
    if (isOk(reply)) noteStored(sheet, textOf(whole));
    return reply;
  });
  return outcomeOf(save);
}

function sendVitals({ appointment_id }: PrescriptionState): Promise<Outcome> {
  const sender = { user_id: UserData.user_id, user_type: 'doctor' };
  const isNothing = !areVitalsOwed(appointment_id);
  return outcomeOf(isNothing ? Promise.resolve(undefined) : saveVitals(appointment_id, sender));
}

/** Sends what the backend lacks of a prescription whose editor has closed. Gives the reason of a failure. */
export async function sendLeft(state: PrescriptionState): Promise<string | undefined> {
  return failureOf(await Promise.all([sendText(state), sendVitals(state), sendDrugs(state)]));
}

function failureOf(outcomes: Outcome[]): string | undefined {
  const failure = outcomes.find(({ ok }) => !ok);
  return failure && (messageOf(failure) || 'Save Prescription Failed');
}

/**
 * Saves what has changed in the open prescription, after the saves before it, and says a failure. While
 * it is still open, its line tells how it stands and the next tick makes up for what failed.
 */
async function saveChanges(host: Host, message: AutoSaveMessage): Promise<boolean> {
  const state = stateOf(host);
  const outcomes = await Promise.all([
    sendText(state, message),
    sendVitals(state),
    saveMedication(host, {
      isTemplate: !!message.template_selected,
      isFinal: !!message.prescription_status,
    }),
  ]);
  const failure = failureOf(outcomes);
  if (failure !== undefined) showSnackBar(failure, palette.lightRed);
  const present = stateOf(host);
  if (present.prescription_id === state.prescription_id) {
    if (failure !== undefined) {
      markUnsaved(host);
      return false;
    }
    setPrescriptionLastSaved(0);
    const isNews = outcomes.some(({ reply }) => reply) || present.lastSaved === NOT_SAVED_TEXT;
    if (isNews) host.dispatch({ type: PRESCRIPTION_LAST_SAVE, payload: 0 });
  }
  return failure === undefined;
}

export const saveNow: WorkerHandler = async ({ payload }, run) => {
  if (stateOf(run).prescription_id) await saveChanges(run, payload ?? {});
};

/** A tick of the autosave. It saves when the count says so. */
export async function runAutoSave(host: Host, message: AutoSaveMessage = {}): Promise<boolean> {
  const state = stateOf(host);
  if (!state.isAutoSave || !state.prescription_id) return false;
  if (prescriptionLastSaved >= SAVE_NOW) return saveChanges(host, message);
  host.dispatch({ type: PRESCRIPTION_LAST_SAVE, payload: prescriptionLastSaved });
  setPrescriptionLastSaved(prescriptionLastSaved + 1);
  return false;
}

export const autoSave: WorkerHandler = async ({ payload }, run) => {
  await runAutoSave(run, payload ?? {});
};

/** Whether the backend lacks anything of the prescription, as it stands at this moment. */
export function isOwed(state: PrescriptionState): boolean {
  const { appointment_id, prescription_id, medication } = state;
  if (!prescription_id) return false;
  const text = textOf(parseUpdatePrescriptionPayload(state, UserData.user_id));
  return (
    areVitalsOwed(appointment_id) ||
    Object.keys(owedFields(sheetOf(prescription_id), text)).length > 0 ||
    owedDrugs(prescription_id, medication).length > 0
  );
}
