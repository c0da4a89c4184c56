import { Snackbar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { RESET_SEARCH_LIST, SET_INSTRUCTION_SEARCH_LIST } from '@/screens/prescription/slice';
import type { DrugSearchItem } from '@/screens/prescription/types';
import { DRUG_SEARCH, INSTRUCTION_SEARCH } from '@/screens/prescription/worker';
import { deleteAutofillString } from '@/services/prescription';

const DRUG_PAUSE_MS = 700;
const INSTRUCTION_PAUSE_MS = 300;
const UNDO_MS = 3000;

/** All cards share the results, so they share the search that waits for a pause in the typing. */
const waiting: Partial<Record<'drug' | 'instruction', ReturnType<typeof setTimeout>>> = {};

export function cancelSearches(): void {
  clearTimeout(waiting.drug);
  clearTimeout(waiting.instruction);
}

const drugNames = () => ({
  doctor_id: UserData.user_id,
  search_field: 'drug_name',
  user_type: '1',
});

export function searchDrug(text: string): void {
  clearTimeout(waiting.drug);
  const { paginationLoading, searchList } = currentPrescription();
  if (text === '' && (paginationLoading || searchList.length > 0)) return;
  const search = () => put(DRUG_SEARCH, { ...drugNames(), search_text: text.toLowerCase() });
  waiting.drug = setTimeout(search, text.length === 1 ? 0 : DRUG_PAUSE_MS);
}

export function searchInstruction(text: string, before: string): void {
  clearTimeout(waiting.instruction);
  const searchString = text.trim();
  if (searchString === '' || searchString === before) return;
  const search = () => put(INSTRUCTION_SEARCH, { path: 'drug_instructions', searchString });
  waiting.instruction = setTimeout(search, searchString.length === 1 ? 0 : INSTRUCTION_PAUSE_MS);
}

export const clearInstructions = () =>
  put(SET_INSTRUCTION_SEARCH_LIST, { instructionSearchListdata: [] });

/** Takes one of the doctor's own drugs off the suggestions, unless that is undone in time. */
export function deleteDrug({ doctor_drug_id }: DrugSearchItem): void {
  clearTimeout(waiting.drug);
  put(RESET_SEARCH_LIST);
  const body = { ...drugNames(), item_id: doctor_drug_id };
  const timer = setTimeout(() => ask(() => deleteAutofillString(body), { say: false }), UNDO_MS);
  const undo = () => {
    clearTimeout(timer);
    Snackbar.dismiss();
  };
  Snackbar.show({
    text: 'Input Deleted',
    backgroundColor: palette.NVRRed,
    duration: UNDO_MS,
    action: { text: 'Undo', onPress: undo },
  });
}
