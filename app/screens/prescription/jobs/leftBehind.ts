import {
  AUTOSAVE_TICK_MS,
  forgetSnapshots,
  longerPause,
  SAVE_NOW,
  setPrescriptionLastSaved,
} from '../autosave';
import { SET_IS_AUTO_SAVE } from '../slice';
import type { PrescriptionState } from '../state';
import { sendDrugs } from './drugSaving';
import { failedParts, forgetOutcomes, type Host, type Part, stateOf } from './outcomes';
import { runAutoSave, sendText, sendVitals } from './saving';

/**
 * A prescription whose editor has closed is kept here until the backend has all of it. What fails is
 * sent again, ever more rarely, while the doctor sees the next patients.
 */
interface LeftBehind {
  state: PrescriptionState;
  retry?: ReturnType<typeof setTimeout>;
}

const senders: Record<Part, (state: PrescriptionState) => unknown> = {
  text: sendText,
  vitals: sendVitals,
  drugs: sendDrugs,
};

/** By appointment. */
const leftBehind = new Map<string, LeftBehind>();

/** The last save of an editor. Its screens close in any order: the first one to say so counts. */
export function closeEditor(host: Host): void {
  const state = stateOf(host);
  setPrescriptionLastSaved(SAVE_NOW);
  if (state.isAutoSave && state.prescription_id) {
    void runAutoSave(host);
    host.dispatch({ type: SET_IS_AUTO_SAVE, payload: false });
    const left = { state };
    leftBehind.set(state.appointment_id, left);
    void seeThrough(left, AUTOSAVE_TICK_MS);
  }
  forgetSnapshots();
}

async function seeThrough(left: LeftBehind, pause: number): Promise<void> {
  const { appointment_id, prescription_id } = left.state;
  const failed = await failedParts(prescription_id);
  if (leftBehind.get(appointment_id) !== left) return;
  if (failed.length === 0) {
    leftBehind.delete(appointment_id);
    return;
  }
  left.retry = setTimeout(() => {
    for (const part of failed) senders[part](left.state);
    void seeThrough(left, longerPause(pause));
  }, pause);
}

/**
 * Before an appointment's prescription is opened again: waits for its last saves, and gives it back as
 * it was written if the backend's copy lacks some of it.
 */
export async function unsavedPrescription(
  appointmentId: string,
): Promise<PrescriptionState | undefined> {
  const left = leftBehind.get(appointmentId);
  if (!left) return undefined;
  clearTimeout(left.retry);
  const again = { state: left.state };
  leftBehind.set(appointmentId, again);
  await seeThrough(again, AUTOSAVE_TICK_MS);
  return leftBehind.get(appointmentId)?.state;
}

/** It is open again, and the autosave takes over. What has failed counts until it is sent anew. */
export function takeUp({ appointment_id }: PrescriptionState): void {
  clearTimeout(leftBehind.get(appointment_id)?.retry);
  leftBehind.delete(appointment_id);
}

/** Nothing of one user is sent in the name of the next. */
export function forgetLeftBehind(): void {
  for (const { state } of [...leftBehind.values()]) {
    takeUp(state);
    forgetOutcomes(state.prescription_id);
  }
}
