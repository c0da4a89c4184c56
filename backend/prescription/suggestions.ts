import type { Records } from '../records';

/** Suggestions are read from what a doctor has written; a deleted one is only kept out of sight. */

const idOf = (doctorId: string, field: string, label: string) =>
  `${doctorId} ${field} ${label.toLowerCase()}`;

export function hideSuggestion(records: Records, doctorId: string, field: string, label: string) {
  records.hiddenSuggestions.add({ id: idOf(doctorId, field, label) });
}

export function showSuggestion(records: Records, doctorId: string, field: string, label: string) {
  records.hiddenSuggestions.remove(idOf(doctorId, field, label));
}

/** The drugs that a doctor has saved by name. */
export const ownDrugs = (records: Records, doctorId: string) =>
  records.ownTerms.where(({ doctor_id, list }) => doctor_id === doctorId && list === 'drugs');

export const isHiddenSuggestion = (
  records: Records,
  doctorId: string,
  field: string,
  label: string,
): boolean => records.hiddenSuggestions.get(idOf(doctorId, field, label)) !== undefined;
