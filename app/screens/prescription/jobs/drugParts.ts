import { type DrugRowWire, parseDrugReducerToResp, parseDrugRespToReducer } from '../drugRows';

/** A stored drug in the words in which it would be sent, so that the two can be compared. */
export const asSent = (stored: DrugRowWire): DrugRowWire =>
  parseDrugReducerToResp(parseDrugRespToReducer(stored));

export const nameOf = ({ drug }: DrugRowWire): string => drug.trim().toLowerCase();

/** What the patient is to take, without ids, which the backend may add. */
export const doseOf = (drug: DrugRowWire): string => {
  const { frequency, duration, instructions, quantity, unit, deleted_at } = drug;
  const texts = [frequency, duration, instructions, quantity, unit].map((text) =>
    String(text || ''),
  );
  return JSON.stringify([nameOf(drug), ...texts, !deleted_at]);
};

export const isSame = (one: unknown, other: unknown): boolean =>
  JSON.stringify(one) === JSON.stringify(other);

/**
 * What one hand writes together: half of one dose and half of another is a dose that nobody has meant. Whether
 * the drug is still taken belongs to its dose.
 */
const parts = [
  [
    'frequency',
    'frequency_slug',
    'frequency_extended',
    'duration',
    'duration_slug',
    'quantity',
    'unit',
    'deleted_at',
  ],
  ['instructions', 'instructions_slug', 'knowledge_base_drug_instruction_id'],
] as const;

/**
 * A saved drug as it is written here, but for the parts that only another device has changed since it was known
 * to be stored. Under another name it is another drug, and nothing is taken from it.
 */
export function besideOthers(
  written: DrugRowWire,
  known: Map<string, DrugRowWire>,
  stored: DrugRowWire[],
): DrugRowWire {
  const { id = '' } = written;
  const before = known.get(id);
  const present = stored.find((drug) => drug.id === id);
  if (!before || !present) return written;
  if (new Set([written, before, present].map(nameOf)).size > 1) return written;
  const theirs = parts
    .filter((names) => names.every((name) => isSame(written[name], before[name])))
    .flatMap((names) => names.map((name) => [name, present[name]]));
  return { ...written, ...Object.fromEntries(theirs) };
}
