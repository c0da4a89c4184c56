import type { DrugRow } from '../drugRows';
import type { PrescriptionState } from '../state';

/**
 * Gives each new drug row a key of its own. A saved drug that was loaded again keeps the one it had,
 * so that its card stays where it is.
 */
export function withRowKeys(state: PrescriptionState, before: DrugRow[]): PrescriptionState {
  let { lastRowKey } = state;
  let isChanged = false;
  const taken = new Set<number>();
  const medication = state.medication.map((row) => {
    const id = row.doctor_drug_id;
    let rowKey = row.rowKey ?? before.find((old) => id && old.doctor_drug_id === id)?.rowKey;
    if (rowKey === undefined || taken.has(rowKey)) rowKey = ++lastRowKey;
    taken.add(rowKey);
    if (rowKey === row.rowKey) return row;
    isChanged = true;
    return { ...row, rowKey };
  });
  return isChanged ? { ...state, medication, lastRowKey } : state;
}
