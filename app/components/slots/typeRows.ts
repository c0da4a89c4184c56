import { CONSULTATION_TYPE_LIST } from '@/core/constants';
import { holdsName } from '@/core/text';

export interface Labelled {
  label?: string;
}

export interface TypeRow {
  label: string;
  /** The entry's place in the whole list. */
  mainIndex: number;
  /** The letter above the first procedure of a group. */
  header?: string;
}

const firstLetter = (entry: Labelled | undefined) => (entry?.label ?? '').charAt(0).toUpperCase();

/** What the list of types and procedures shows for a search text. A search has no group letters. */
export function typeRows(entries: readonly Labelled[], search: string): TypeRow[] {
  return entries.flatMap((entry, mainIndex): TypeRow[] => {
    const label = entry.label ?? '';
    if (search) return holdsName(label, search) ? [{ label, mainIndex }] : [];
    const letter = firstLetter(entry);
    const opensGroup =
      !CONSULTATION_TYPE_LIST.includes(label) && letter !== firstLetter(entries[mainIndex - 1]);
    return [{ label, mainIndex, header: opensGroup ? letter : undefined }];
  });
}
