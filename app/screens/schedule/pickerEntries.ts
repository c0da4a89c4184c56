import { CONSULTATION_TYPE, CONSULTATION_TYPE_LIST } from '@/core/constants';
import type { Id, ProcedurePickerEntry, ProcedureSettings } from './records';

const { TELECONSULT_REGULAR, TELECONSULT_FOLLOWUP, INCLINIC_REGULAR, INCLINIC_FOLLOWUP } =
  CONSULTATION_TYPE;

export const MAX_PROCEDURES = 1000;

export const addNewProcedure: ProcedurePickerEntry = { procedure_name: 'Add New Procedure' };

export const defaultConsultationTypes: ProcedurePickerEntry[] = [
  TELECONSULT_REGULAR,
  TELECONSULT_FOLLOWUP,
  INCLINIC_REGULAR,
  INCLINIC_FOLLOWUP,
].map((type) => ({
  procedure_name: CONSULTATION_TYPE_LIST[type],
  consultation_type: type,
  is_active: 'true',
}));

export const isProcedure = (entry: ProcedurePickerEntry | undefined) =>
  entry?.consultation_type === CONSULTATION_TYPE.PROCEDURE;

export const isActive = ({ is_active }: ProcedurePickerEntry) =>
  String(is_active).toLowerCase() === 'true';

export interface PickerVariant {
  /** A resource has procedures only. */
  isResource?: boolean;
  /** Without the two tele-consult types. */
  isInClinicConsultation?: boolean;
  /** With "Add New Procedure" at the end. */
  isFromDurationAndFees?: boolean;
}

const byName = (one: ProcedurePickerEntry, other: ProcedurePickerEntry) =>
  one.procedure_name.localeCompare(other.procedure_name);

/** The default types, then the procedures by name. */
export function pickerEntries(
  procedures: readonly ProcedureSettings[],
  { isResource, isInClinicConsultation, isFromDurationAndFees }: PickerVariant = {},
): ProcedurePickerEntry[] {
  const defaults = isResource ? [] : defaultConsultationTypes.slice(isInClinicConsultation ? 2 : 0);
  const own = procedures.map((procedure) => ({
    ...procedure,
    procedure_name: procedure.procedure_name ?? '',
    consultation_type: CONSULTATION_TYPE.PROCEDURE,
  }));
  return [...defaults, ...own.sort(byName), ...(isFromDurationAndFees ? [addNewProcedure] : [])];
}

export interface Wanted {
  procedureId?: Id;
  consultationType?: number | null;
  selectedIndex?: number;
}

/**
 * The position of the procedure, else of the default type, else the position given; there may be no
 * entry at it. For a procedure that is gone, the first one stands in.
 */
export function chosenIndex(entries: readonly ProcedurePickerEntry[], wanted: Wanted): number {
  const { procedureId, consultationType: type, selectedIndex = 0 } = wanted;
  const firstProcedure = entries.findIndex(isProcedure);
  if (procedureId && firstProcedure >= 0) {
    const found = entries.findIndex(({ id }) => String(id) === String(procedureId));
    return Math.max(found, firstProcedure);
  }
  if (typeof type !== 'number' || type === CONSULTATION_TYPE.PROCEDURE) return selectedIndex;
  return entries.findIndex(({ consultation_type }) => consultation_type === type);
}
