import { Keyboard } from 'react-native';
import { Snackbar } from '@/core/notices/snackbar';
import { UserData } from '@/core/session/userData';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { deleteAutofillString } from '@/services/prescription';
import { AutoFillDataRX, type AutoFillField, foundBy } from '../worker';

const UNDO_MS = 3000;

/** Where a field's suggestions are kept, and from how many characters they are looked for. */
export const searches = {
  chief_complaints: { list: 'autoFillChiefComplaints', from: 3, isTrimmed: false },
  diagnosis: { list: 'autoFillDiagnosis', from: 3, isTrimmed: false },
  drug_name: { list: 'autoFillDrugs', from: 1, isTrimmed: true },
  instruction: { list: 'autoFillInstructions', from: 3, isTrimmed: true },
  lab_findings: { list: 'autoFillLabsAndFindings', from: 3, isTrimmed: false },
  examination_instructions: { list: 'autoFillExaminationInst', from: 3, isTrimmed: false },
} as const satisfies Record<AutoFillField, object>;

/** The search that still waits ends too: its answer would open the list again, under any row. */
export function closeSuggestions(field: AutoFillField): void {
  put(AutoFillDataRX, {});
  put(foundBy[field], []);
}

export function suggestFor(search_field: AutoFillField, text: string): void {
  const { from, isTrimmed } = searches[search_field];
  if (text.length < from) {
    closeSuggestions(search_field);
    return;
  }
  const search_text = (isTrimmed ? text.trim() : text).toLowerCase();
  put(AutoFillDataRX, { doctor_id: UserData.user_id, search_field, search_text, user_type: '1' });
}

/** Takes an entry off the doctor's own list, unless this very deletion is undone in time. */
export function deleteSuggestion(search_field: AutoFillField, item_id: string | undefined): void {
  const doctor_id = UserData.user_id;
  closeSuggestions(search_field);
  Keyboard.dismiss();
  const timer = setTimeout(() => {
    if (UserData.user_id !== doctor_id) return;
    deleteAutofillString({ doctor_id, search_field, item_id, user_type: '1' }).catch(() => {});
  }, UNDO_MS);
  const message = Snackbar.show({
    text: 'Input Deleted',
    backgroundColor: palette.lightRed,
    duration: UNDO_MS,
    action: {
      text: 'Undo',
      onPress: () => {
        clearTimeout(timer);
        Snackbar.dismiss(message);
      },
    },
  });
}
