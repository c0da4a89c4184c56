import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { saveDrugList } from '@/screens/prescription/save';
import { SET_IS_AUTO_SAVE } from '@/screens/prescription/slice';
import { UPDATE_PRESCRIPTION } from '@/screens/prescription/worker';
import { saveGeneralPrescriptionSearchData } from '@/services/prescription';
import { saveDrugInclinic } from '@/services/prescriptionOutput';
import { cloudwatchError } from '@/services/remoteLog';
import { changeDrugRow, drugOf, type RowKey } from './edits';
import { isSameText } from './matching';

export const DRUGS_FAILED = 'Failed to add drugs';
const SAVE_FAILED = 'Save drug failed';

const refusal = { tone: palette.NVRRed, fallback: SAVE_FAILED };

/** Saves the drugs at the end of their step, and then the rest. False when the backend hasn't them. */
export async function uploadMedication(): Promise<boolean> {
  const { prescription_id } = currentPrescription();
  put(SET_IS_AUTO_SAVE, true);
  const { ok, message } = await saveDrugList({ tidy: true });
  if (!ok) {
    showSnackBar(message || DRUGS_FAILED, palette.lightRed);
    const source = { doctor_id: UserData.user_id, template_selected: false, prescription_id };
    if (!message) void cloudwatchError({ ...source, findkey: DRUGS_FAILED }, 'No answer');
    return false;
  }
  if (currentPrescription().prescription_id === prescription_id) put(UPDATE_PRESCRIPTION, {});
  return true;
}

/** Adds a card's drug to the doctor's own. A name that was typed over meanwhile doesn't get its id. */
export async function saveDrug(rowKey: RowKey): Promise<boolean> {
  const row = drugOf(rowKey);
  if (!row) return false;
  if (!row.doctor_drug_id && !(await saveDrugList({ keepsCards: true })).ok) {
    showSnackBar(SAVE_FAILED, palette.NVRRed);
    return false;
  }
  const drug = row.drug_name.trim();
  const isUnchanged = () => isSameText(drugOf(rowKey)?.drug_name, drug);
  if (!isUnchanged()) return false;
  const body = { drug_id: drugOf(rowKey)?.doctor_drug_id, drug, doctor_id: UserData.user_id };
  const { ok, reply } = await ask(() => saveDrugInclinic(body), refusal);
  if (!ok || !isUnchanged()) return false;
  changeDrugRow(rowKey, () => ({ knowledge_base_drug_id: reply.data?.knowledge_base_drug_id }));
  return true;
}

/** The same for its instruction. */
export async function saveInstruction(rowKey: RowKey): Promise<boolean> {
  const title = drugOf(rowKey)?.instruction?.trim();
  if (!title) return false;
  const { prescription_id } = currentPrescription();
  const body = { path: 'drug_instructions', doctor_id: UserData.user_id, prescription_id, title };
  const { ok, reply } = await ask(() => saveGeneralPrescriptionSearchData(body), refusal);
  if (!ok || !isSameText(drugOf(rowKey)?.instruction, title)) return false;
  changeDrugRow(rowKey, () => ({ knowledge_base_drug_instruction_id: reply.knowledge_base_id }));
  return true;
}
