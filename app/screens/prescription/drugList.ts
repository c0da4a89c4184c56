import { decimalToFraction, isBlank } from '@/core/text';
import { type DrugRow, type DrugRowWire, parseDrugRespToReducer, REMOVED } from './drugRows';

/** What the drug editor offers to choose from. */
export interface DrugChoices {
  frequency: string[];
  frequencyDetails: { title: string; frequency_slug: string }[];
  durations: { title: string; duration_slug: string }[];
  defaultQuantities: string[];
  defaultUnits: string[];
}

export const noDrugChoices: DrugChoices = {
  frequency: [],
  frequencyDetails: [],
  durations: [],
  defaultQuantities: [],
  defaultUnits: [],
};

/** The same as the backend sends it beside the drugs. */
interface ChoicesReply {
  statusCode?: unknown;
  freq?: DrugChoices['frequency'];
  freq_detail_rev?: DrugChoices['frequencyDetails'];
  durations_rev?: DrugChoices['durations'];
  default_quantities?: (number | string)[];
  default_units?: string[];
}

/** The first entry of the quantities and units stands for none. */
export function drugChoices(reply: ChoicesReply): DrugChoices {
  const quantities = reply.default_quantities ?? [];
  return {
    frequency: reply.freq ?? [],
    frequencyDetails: reply.freq_detail_rev ?? [],
    durations: [...(reply.durations_rev ?? []), { title: 'Custom', duration_slug: '' }],
    defaultQuantities: [
      'Select Quantity',
      ...quantities.map((quantity) => String(decimalToFraction(quantity))),
      'Custom',
    ],
    defaultUnits: ['Select Unit', ...(reply.default_units ?? []), 'Custom'],
  };
}

const isRemoved = ({ deleted_at }: DrugRow) => !!deleted_at;

/**
 * A new card in which something was written before its drug. No save takes it, so it stays on the device until
 * it has the name. Its frequency was there from the start.
 */
export const awaitsName = (row: DrugRow): boolean =>
  !row.drug_name.trim() &&
  !row.doctor_drug_id &&
  [row.frequency_extended.details, row.duration, row.quantity, row.unit, row.instruction].some(
    (written) => !isBlank(written),
  );

/**
 * The saved drugs in the order of their cards: the backend names the newest first. A drug that has
 * lost its name counts as removed. Removed ones come first, as they have no card.
 */
export function drugRowsFromServer(saved: DrugRowWire[], openPositions: number[]): DrugRow[] {
  const rows = saved.map((wire, index) => {
    const row = parseDrugRespToReducer(wire);
    const isOpen = index === saved.length - 1 || openPositions.includes(index);
    const deleted_at = row.drug_name.trim() ? row.deleted_at : row.deleted_at || REMOVED;
    return { ...row, deleted_at, isClose: !isOpen };
  });
  return [...rows.filter(isRemoved), ...rows.filter((row) => !isRemoved(row)).reverse()];
}

/**
 * The list once the doctor is done with it: a saved drug that has lost its name counts as removed, an empty
 * new card is dropped. Removed drugs come last. The same list when it is so.
 */
export function tidied(rows: DrugRow[]): DrugRow[] {
  const marked = rows
    .filter((row) => row.drug_name.trim() || row.doctor_drug_id || awaitsName(row))
    .map((row) =>
      row.drug_name.trim() || !row.doctor_drug_id || isRemoved(row)
        ? row
        : { ...row, deleted_at: REMOVED },
    );
  const sorted = [...marked.filter((row) => !isRemoved(row)), ...marked.filter(isRemoved)];
  return sorted.length === rows.length && sorted.every((row, at) => row === rows[at])
    ? rows
    : sorted;
}

/** Of the cards, the last one and those opened by hand stay open. The same list when they are so. */
export function folded(rows: DrugRow[], openPositions: number[]): DrugRow[] {
  const cards = rows.filter((row) => !isRemoved(row));
  const toClose = new Set(
    cards.filter(
      (row, index) => !row.isClose && index !== cards.length - 1 && !openPositions.includes(index),
    ),
  );
  if (toClose.size === 0) return rows;
  return rows.map((row) => (toClose.has(row) ? { ...row, isClose: true } : row));
}
