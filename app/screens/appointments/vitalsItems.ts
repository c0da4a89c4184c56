/** The vitals of an appointment as the backend sends them. */
export type VitalsRecord = Record<string, string | number | null | undefined>;

export interface VitalsItem {
  label: string;
  value: string;
}

/** Centimetres, or feet and inches: 5.7 is five feet seven. */
function height({ height, height_unit }: VitalsRecord): string {
  if (String(height_unit ?? '').toLowerCase() === 'cm') return `${height} ${height_unit}`;
  const text = String(height);
  return text.includes('.') ? `${text.replace('.', "'")}"` : `${text}'`;
}

const rows: [label: string, fields: string[], value?: (vitals: VitalsRecord) => string][] = [
  ['Weight', ['weight']],
  ['Height', ['height'], height],
  [
    'BP',
    ['bp_systolic', 'bp_diastolic'],
    ({ bp_systolic, bp_diastolic, bp_systolic_unit }) =>
      `${bp_systolic}/${bp_diastolic}${bp_systolic_unit ?? ''}`,
  ],
  ['Temperature', ['temperature']],
  ['SPO2', ['spo2']],
  ['Random Glucose', ['random_glucose']],
  ['Plus Rate', ['pulse_rate']],
  ['Respiration Rate', ['respiration_rate']],
  ['LMP', ['lmp'], ({ lmp }) => `${lmp} Days`],
];

/** What was measured, with its unit. Zero counts as not measured. */
export function vitalsItems(vitals: VitalsRecord): VitalsItem[] {
  return rows
    .filter(([, fields]) => fields.every((field) => vitals[field] && Number(vitals[field]) !== 0))
    .map(([label, [field], value]) => ({
      label,
      value: value?.(vitals) ?? `${vitals[field]} ${vitals[`${field}_unit`] ?? ''}`.trim(),
    }));
}
