import { formatNumber } from '@/core/text';
import { getFormattedDateFullMonthYear } from '@/core/time/dates';
import type { VitalsPayload } from '@/screens/prescription/vitalsWire';

type Field = Exclude<keyof VitalsPayload, `${string}_unit`>;

/** The vitals of one earlier visit; null where nothing was measured. */
export type PastVitalsRow = { id: string | number; created_at?: string | null } & {
  [Name in keyof VitalsPayload]?: string | number | null;
};

export interface VitalsCell {
  label: string;
  /** "" for a BMI whose weight or height is missing. */
  value: string;
}

const lines: [label: string, field: Field][][] = [
  [
    ['Height', 'height'],
    ['Weight', 'weight'],
    ['BMI', 'bmi'],
    ['Bp Diastolic', 'bp_diastolic'],
    ['Bp Systolic', 'bp_systolic'],
    ['Temperature', 'temperature'],
  ],
  [
    ['SPO2', 'spo2'],
    ['LMP', 'lmp'],
    ['Pulse Rate', 'pulse_rate'],
    ['Random Glucose', 'random_glucose'],
    ['Respiratory rate', 'respiration_rate'],
  ],
];

/** What is no number was not measured: it would read as 0. */
const isMeasured = (value: unknown) =>
  String(value ?? '').trim() !== '' && Number.isFinite(Number(value));

function cellValue(row: PastVitalsRow, field: Field): string {
  if (field === 'bmi' && !(Number(row.weight) && Number(row.height))) return '';
  const number = formatNumber(Number(row[field]).toFixed(2));
  return `${number}${field === 'height' ? '' : ' '}${row[`${field}_unit`] ?? ''}`.trim();
}

/** The two lines of a visit's card. */
export const vitalsCells = (row: PastVitalsRow): VitalsCell[][] =>
  lines.map((line) =>
    line
      .filter(([, field]) => isMeasured(row[field]))
      .map(([label, field]) => ({ label, value: cellValue(row, field) })),
  );

export const visitTitle = ({ created_at }: PastVitalsRow): string =>
  getFormattedDateFullMonthYear(created_at).replace(',', '');
