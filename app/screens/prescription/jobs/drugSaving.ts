import { UserData } from '@/core/session/userData';
import { previousMedicationString, setPreviousMedicationString } from '../autosave';
import { drugRowsAfterSave, folded } from '../drugList';
import type { DrugRowWire } from '../drugRows';
import { SET_MEDICATION } from '../slice';
import type { PrescriptionState } from '../state';
import { type Host, markUnsaved, messageOf, type Outcome, stateOf, track } from './outcomes';
import { type DrugSave, saveDrugs, withSavedIds } from './savedDrugs';

export interface DrugListOptions extends Pick<DrugSave, 'isTemplate' | 'tidy'> {
  /** The doctor is at work on the cards: none is folded after the save. */
  keepsCards?: boolean;
}

export interface DrugListSave {
  ok: boolean;
  /** The backend's own words for a refusal; "" when it has none. */
  message: string;
  /** The rows as the backend has answered them. */
  saved: DrugRowWire[];
}

export function sendDrugs(
  { prescription_id, medication }: PrescriptionState,
  options: DrugListOptions = {},
): Promise<Outcome> {
  const save = { ...options, prescription_id, medication, doctor_id: UserData.user_id };
  return track(prescription_id, 'drugs', saveDrugs(save));
}

/** Sends the drugs of the open prescription and takes over what the backend makes of them. */
export async function saveMedication(host: Host, options: DrugListOptions): Promise<Outcome> {
  const state = stateOf(host);
  const sent = JSON.stringify(state.medication);
  setPreviousMedicationString(sent);
  const outcome = await sendDrugs(state, options);

  const present = stateOf(host);
  if (present.prescription_id !== state.prescription_id) return outcome;
  const isNewest = previousMedicationString === sent;
  if (!outcome.ok) {
    if (isNewest) setPreviousMedicationString();
    return outcome;
  }

  // Of a list that was written on since, only the ids are taken.
  const isUnchanged = present.medication === state.medication;
  const saved: DrugRowWire[] = outcome.reply.data ?? [];
  let rows = withSavedIds(state.prescription_id, present.medication);
  if (isUnchanged && saved.length > 0 && !options.keepsCards) {
    rows = options.tidy
      ? drugRowsAfterSave(saved, rows, present.drugCollapseArray)
      : folded(rows, present.drugCollapseArray);
  }
  if (rows !== present.medication) host.dispatch({ type: SET_MEDICATION, payload: rows });
  if (isUnchanged && isNewest) {
    setPreviousMedicationString(JSON.stringify(stateOf(host).medication));
  }
  return outcome;
}

export async function runDrugSave(
  host: Host,
  options: DrugListOptions = {},
): Promise<DrugListSave> {
  const { prescription_id } = stateOf(host);
  if (!prescription_id) return { ok: false, message: '', saved: [] };
  const outcome = await saveMedication(host, options);
  if (outcome.ok) return { ok: true, message: '', saved: outcome.reply.data ?? [] };
  if (stateOf(host).prescription_id === prescription_id) markUnsaved(host);
  return { ok: false, message: messageOf(outcome), saved: [] };
}
