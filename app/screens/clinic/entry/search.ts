import type { SelectedProcedure } from '../records';

export interface ProcedureRow {
  procedure: SelectedProcedure;
  isSelected: boolean;
}

/** An entry without a name matches nothing. */
export const matches = (name: string | null | undefined, search: string): boolean =>
  name ? name.toLowerCase().includes(search.toLowerCase()) : false;

/** The procedures that match, the chosen ones first. */
export function procedureRows(
  procedures: readonly SelectedProcedure[],
  chosen: readonly SelectedProcedure[],
  search: string,
): ProcedureRow[] {
  const ids = new Set(chosen.map(({ id }) => id));
  const rows = procedures
    .filter(({ procedure_name }) => matches(procedure_name, search))
    .map((procedure) => ({ procedure, isSelected: ids.has(procedure.id) }));
  return [...rows.filter((row) => row.isSelected), ...rows.filter((row) => !row.isSelected)];
}
