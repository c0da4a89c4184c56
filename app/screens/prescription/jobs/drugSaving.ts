import { UserData } from '@/core/session/userData';
import { folded, tidied } from '../drugList';
import { SET_MEDICATION } from '../slice';
import type { PrescriptionState } from '../state';
import { type Host, markUnsaved, messageOf, type Outcome, outcomeOf, stateOf } from './outcomes';
import { type DrugSave, saveDrugs, withSavedIds } from './savedDrugs';

export interface DrugListOptions extends Pick<DrugSave, 'isTemplate' | 'tidy' | 'isFinal'> {
  /** The doctor is at work on the cards: none is folded after the save. */
  keepsCards?: boolean;
}

export interface DrugListSave {
  ok: boolean;
  /** The backend's own words for a refusal; "" when it has none. */
  message: string;
}

export function sendDrugs(
  state: PrescriptionState,
  options: DrugListOptions = {},
): Promise<Outcome> {
  const { prescription_id } = state;
  const rows = options.tidy ? tidied(state) : state.medication;
  const save = { ...options, prescription_id, medication: rows, doctor_id: UserData.user_id };
  return outcomeOf(saveDrugs(save));
}

/** Sends the drugs of the open prescription. Its rows get their ids, whatever was written since. */
export async function saveMedication(host: Host, options: DrugListOptions): Promise<Outcome> {
  const state = stateOf(host);
  const outcome = await sendDrugs(state, options);
  const present = stateOf(host);
  if (present.prescription_id !== state.prescription_id) return outcome;

  const isUnchanged = present.medication === state.medication;
  let rows = withSavedIds(state.prescription_id, present.medication);
  if (outcome.ok && isUnchanged && options.tidy) rows = tidied({ ...present, medication: rows });
  if (outcome.reply && outcome.ok && isUnchanged && !options.keepsCards) {
    rows = folded(rows, present.drugCollapseArray);
  }
  if (rows !== present.medication) host.dispatch({ type: SET_MEDICATION, payload: rows });
  return outcome;
}

export async function runDrugSave(
  host: Host,
  options: DrugListOptions = {},
): Promise<DrugListSave> {
  const { prescription_id } = stateOf(host);
  if (!prescription_id) return { ok: false, message: '' };
  const outcome = await saveMedication(host, options);
  if (outcome.ok) return { ok: true, message: '' };
  if (stateOf(host).prescription_id === prescription_id) markUnsaved(host);
  return { ok: false, message: messageOf(outcome) };
}
