import type { LabRow, LegacyDrugRow, OlderPrescriptionState } from './state';

/**
 * A dose may be typed before its drug, and an instruction before its test. No save takes such a row, so it
 * stays on the device until it has its name.
 */
type Rows = Pick<OlderPrescriptionState, 'medication' | 'lab_results'>;

const hasDose = ({ drug, frequency, duration, instruction }: LegacyDrugRow) =>
  !drug && `${frequency}${duration}${instruction}`.trim() !== '';

const hasInstruction = ({ test, instruction }: LabRow) => !test && instruction.trim() !== '';

export const unnamedIn = ({ medication = [], lab_results = [] }: Partial<Rows>): Rows => ({
  medication: medication.filter(hasDose),
  lab_results: lab_results.filter(hasInstruction),
});

export const hasUnnamed = (state: Partial<Rows>): boolean =>
  Object.values(unnamedIn(state)).some((rows) => rows.length > 0);

/** In the places of blank rows, as long as there are any. */
function placed<Row>(rows: Row[], more: Row[], isNamed: (row: Row) => boolean): Row[] {
  const rest = [...more];
  const filled = rows.map((row) => (isNamed(row) ? row : (rest.shift() ?? row)));
  return [...filled, ...rest];
}

export function withUnnamed(
  state: OlderPrescriptionState,
  { medication = [], lab_results = [] }: Partial<Rows> = {},
): OlderPrescriptionState {
  // What the last editor held on a lost line has them already.
  if (hasUnnamed(state)) return state;
  return {
    ...state,
    medication: placed(state.medication, medication, ({ drug }) => !!drug),
    lab_results: placed(state.lab_results, lab_results, ({ test }) => !!test),
  };
}
