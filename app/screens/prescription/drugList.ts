import { decimalToFraction } from '@/core/text';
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

/** The first entry of the quantities and units stands for none. */
export function drugChoices(reply: Record<string, any>): DrugChoices {
  const quantities: (number | string)[] = reply.default_quantities ?? [];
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
  const isRemoved = ({ deleted_at }: DrugRow) => !!deleted_at;
  return [...rows.filter(isRemoved), ...rows.filter((row) => !isRemoved(row)).reverse()];
}
