import { type DrugRow, type DrugRowWire, REMOVED } from '@/screens/prescription/drugRows';

const textOf = (value: unknown) => String(value ?? '');

/** The prescription has this drug, for as long and as often. */
export function isPrescribed(suggestion: DrugRowWire, rows: readonly DrugRow[]): boolean {
  const { drug, duration, frequency_extended: frequency } = suggestion;
  const name = textOf(drug).toLowerCase();
  return rows.some(
    (row) =>
      row.deleted_at !== REMOVED &&
      textOf(row.drug_name).toLowerCase() === name &&
      textOf(row.duration) === textOf(duration) &&
      textOf(row.frequency_extended?.details) === textOf(frequency?.details) &&
      textOf(row.frequency_extended?.title) === textOf(frequency?.title),
  );
}
