import type { JournalTypeOption, MedJournalRecord, SpecialityChoice } from '../records';

export const ALL_TYPES: JournalTypeOption = { id: 0, name: 'All' };

export const journalTypes: JournalTypeOption[] = [
  ALL_TYPES,
  { id: 1, name: 'Paid' },
  { id: 2, name: 'Premium' },
];

export interface Selection {
  speciality: SpecialityChoice;
  journalType: JournalTypeOption;
}

export type FilterTab = 'Specialization' | 'Journal Type';

/** An id comes as a number or as its digits, and "none" as null or not at all. */
export const isSameChoice = (one: { id?: unknown }, other: { id?: unknown }): boolean =>
  String(one.id ?? '') === String(other.id ?? '');

/** Whether a tab's choice is another than the doctor's usual one. */
export function verifyDot(tab: FilterTab, chosen: Selection, own: SpecialityChoice): boolean {
  return tab === 'Specialization'
    ? !isSameChoice(chosen.speciality, own)
    : !isSameChoice(chosen.journalType, ALL_TYPES);
}

export const isFiltered = (chosen: Selection, own: SpecialityChoice): boolean =>
  verifyDot('Specialization', chosen, own) || verifyDot('Journal Type', chosen, own);

export const isOfType = ({ journal }: MedJournalRecord, { name }: JournalTypeOption): boolean =>
  name === 'All' || journal.ext_type?.toLowerCase() === name.toLowerCase();
