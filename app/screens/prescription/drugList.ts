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

/** The cards, and what they could choose from. */
interface Listed {
  medication: DrugRow[];
  drugDropdownData: DrugChoices;
}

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

/** The frequency that a new card starts with. */
export const usualFrequency = (frequency: readonly string[]): string => frequency[0] ?? '1-0-0';

/**
 * The new cards in which something was written before the drug. No save takes them, so they stay on the device
 * until they have the name.
 */
export function awaitingName({ medication, drugDropdownData }: Listed): DrugRow[] {
  const preset = usualFrequency(drugDropdownData.frequency);
  return medication.filter((row) => {
    const { title, details } = row.frequency_extended;
    const chosen = title === preset ? '' : title;
    const written = [chosen, details, row.duration, row.quantity, row.unit, row.instruction];
    return !row.drug_name.trim() && !row.doctor_drug_id && !written.every(isBlank);
  });
}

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
export function tidied(listed: Listed): DrugRow[] {
  const rows = listed.medication;
  const waiting = awaitingName(listed);
  const marked = rows
    .filter((row) => row.drug_name.trim() || row.doctor_drug_id || waiting.includes(row))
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
