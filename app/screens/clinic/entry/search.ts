import { holdsName } from '@/core/text';
import type { SelectedProcedure } from '../records';

export interface ProcedureRow {
  procedure: SelectedProcedure;
  isSelected: boolean;
}

/** An entry without a name matches nothing. */
export const matches = (name: string | null | undefined, search: string): boolean =>
  name ? holdsName(name, search) : false;

/** The procedures that match, on top those that were chosen when the list was filled. */
export function procedureRows(
  procedures: readonly SelectedProcedure[],
  { chosen, first }: Record<'chosen' | 'first', readonly SelectedProcedure[]>,
  search: string,
): ProcedureRow[] {
  const [selected, onTop] = [chosen, first].map((some) => new Set(some.map(({ id }) => id)));
  const found = procedures.filter(({ procedure_name }) => matches(procedure_name, search));
  return [
    ...found.filter(({ id }) => onTop.has(id)),
    ...found.filter(({ id }) => !onTop.has(id)),
  ].map((procedure) => ({ procedure, isSelected: selected.has(procedure.id) }));
}
