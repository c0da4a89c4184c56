import type { DrugRow } from '../drugRows';

interface DrugChange {
  drugIndex?: number;
  /** Key of the row that is meant, saved or not. */
  rowKey?: number;
  /** Id of the saved drug that is meant, wherever it stands by now. */
  doctor_drug_id?: string | number;
  /** The whole drug, or one field and its value. */
  drugObj?: DrugRow;
  key?: string;
  val?: unknown;
}

/**
 * What became known of one drug. A saved drug is found by its id alone: when it isn't there any more,
 * the one that has taken its place is another drug, perhaps of another patient.
 */
export function changeDrug(medication: DrugRow[], change: DrugChange = {}): DrugRow[] {
  const { drugObj, key, val = '' } = change;
  const position = positionOf(medication, change);
  if (!medication[position] || !(drugObj || key)) return medication;
  return medication.map((row, index) =>
    index === position ? { ...(drugObj ?? { ...row, [key!]: val }), rowKey: row.rowKey } : row,
  );
}

function positionOf(medication: DrugRow[], { rowKey, doctor_drug_id, drugIndex = 0 }: DrugChange) {
  if (rowKey !== undefined) return medication.findIndex((row) => row.rowKey === rowKey);
  if (!doctor_drug_id) return drugIndex;
  return medication.findIndex((row) => String(row.doctor_drug_id) === String(doctor_drug_id));
}
