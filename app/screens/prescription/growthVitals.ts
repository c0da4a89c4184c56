import type { GrowthField, VitalsRow } from './vitalsWire';

/** A measurement of a child's growth, taken with the vitals of a visit. */
export interface GrowthVitalEntry {
  /** Id of the vitals row. */
  id: string | number;
  /** How it is called on the prescription. */
  key: string;
  value: string;
  unit: string | null;
}

export type GrowthVitals = Record<string, GrowthVitalEntry>;

/** By chart: where the backend keeps the picture that it has drawn for the prescription. */
export type GrowthChartPaths = Record<string, string>;

const measures: [field: GrowthField, label: string, usualUnit: string | null][] = [
  ['head_circumference', 'Head Circumference', 'cm'],
  ['muac', 'MUAC', 'cm'],
  ['triceps', 'Triceps', 'mm'],
  ['oedema', 'Oedema', null],
  ['measured', 'Measured', null],
  ['notes', 'Notes', null],
];

/** Only what was measured. */
export function parseGrowthChartVitals(row: VitalsRow = {}): GrowthVitals {
  const { id } = row;
  if (!id) return {};
  return Object.fromEntries(
    measures
      .filter(([field]) => row[field])
      .map(([field, key, usualUnit]) => {
        const text = String(row[field]);
        const value = field === 'oedema' ? text.charAt(0).toUpperCase() : text;
        const unit = usualUnit && (row[`${field}_unit`] || usualUnit);
        return [field, { id, key, value, unit }];
      }),
  );
}

/** The same by their labels, as past prescriptions show them. */
export function parseGrowthChartVitalsToOldPrescription(vitals?: GrowthVitals | null) {
  const entries = Object.values(vitals ?? {}).filter(({ key }) => key);
  return Object.fromEntries(entries.map((entry) => [entry.key, entry])) as GrowthVitals;
}
