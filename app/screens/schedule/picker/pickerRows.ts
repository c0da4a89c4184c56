import { holdsName } from '@/core/text';
import { addNewProcedure, isProcedure } from '../pickerEntries';
import type { ProcedurePickerEntry } from '../records';

export interface PickerRowFacts {
  entry: ProcedurePickerEntry;
  /** Its place in the whole list. */
  index: number;
  /** The letter above the first procedure of a group. */
  header?: string;
}

const letterOf = (entry?: ProcedurePickerEntry) => entry?.procedure_name.charAt(0).toUpperCase();

/** What the open list shows for a search text. A search, even for blanks, has no letters. */
export function pickerRows(
  entries: readonly ProcedurePickerEntry[],
  searchText: string,
): PickerRowFacts[] {
  const wanted = searchText.trim();
  return entries.flatMap((entry, index) => {
    if (entry === addNewProcedure || !holdsName(entry.procedure_name, wanted)) return [];
    const letter = letterOf(entry);
    const opensGroup = !searchText && isProcedure(entry) && letter !== letterOf(entries[index - 1]);
    return [{ entry, index, header: opensGroup ? letter : undefined }];
  });
}

export const countLine = (count: number) =>
  `LIST OF PROCEDURES (${count > 0 && count < 10 ? '0' : ''}${count})`;
