import { weightError } from './measureRange';

/** One measurement as the doctor sees and edits it. */
export interface VitalEntry {
  heading: string;
  /** The units to choose from, the usual one first. */
  options: string[];
  selectedUnit: string;
  /** As typed; "" when empty. */
  value: string;
  keyboardType: 'numeric';
  isNotEditable?: boolean;
  /** The value or its unit was changed here since it was read. */
  isTyped?: boolean;
}

/** All that is measured. This list leads: the types demand the rest of the others. */
const measurements = {
  weight: ['Weight', 'Kg', 'Lbs'],
  height: ['Height', 'cm', `ft'in"`],
  bmi: ['BMI', 'kg/m2'],
  bpSys: ['BP Systolic', 'mmHg'],
  bpDia: ['BP Diastolic', 'mmHg'],
  spo2: ['SP02', '%'],
  temp: ['Temperature', '°F', '°C'],
  randGlu: ['Random Glucose', 'mg/dL', 'mmol/L'],
  pulseRate: ['Pulse Rate', 'BPM'],
  respRate: ['Respiration Rate', 'BPM'],
  /** Whole days since the first day of the last menstrual period. */
  lmp: ['LMP', 'Days'],
} satisfies Record<string, string[]>;

export type Measurement = keyof typeof measurements;

export const measurementKeys = Object.keys(measurements) as Measurement[];

/** The backend's names. A unit has the name of its value followed by "_unit". */
export const wireNames = {
  bpDia: 'bp_diastolic',
  bpSys: 'bp_systolic',
  height: 'height',
  lmp: 'lmp',
  pulseRate: 'pulse_rate',
  randGlu: 'random_glucose',
  spo2: 'spo2',
  temp: 'temperature',
  weight: 'weight',
  respRate: 'respiration_rate',
  bmi: 'bmi',
} as const satisfies Record<Measurement, string>;

export type WireName = (typeof wireNames)[Measurement];

/** Whether a field of the backend's is one of these measurements, or the unit of one. */
export const isVitalField = (field: string): boolean =>
  Object.values<string>(wireNames).includes(field.replace(/_unit$/, ''));

/** Records of the older editor have no BMI until a saved one is loaded. */
export type VitalsRecord = Record<Exclude<Measurement, 'bmi'>, VitalEntry> & { bmi?: VitalEntry };

function vitalEntries(): [Measurement, VitalEntry][] {
  return Object.entries(measurements).map(([key, [heading, ...options]]) => [
    key as Measurement,
    { heading, options, selectedUnit: options[0], value: '', keyboardType: 'numeric' },
  ]);
}

export function getDefaultVitals(): VitalsRecord {
  const entries = vitalEntries().map(([key, entry]) => [
    key,
    key === 'lmp' ? entry : { ...entry, isNotEditable: key === 'bmi' },
  ]);
  return Object.fromEntries(entries);
}

/** Without the BMI, and without saying what can be edited. */
export function getShortVitals(): VitalsRecord {
  return Object.fromEntries(vitalEntries().filter(([key]) => key !== 'bmi')) as VitalsRecord;
}

export function withoutLmp(vitals: VitalsRecord): VitalsRecord {
  return vitals.lmp?.value ? { ...vitals, lmp: { ...vitals.lmp, value: '' } } : vitals;
}

/** An editor folds the others away at first, but not what somebody has measured: it would read as missing. */
export const areOthersMeasured = (vitals: VitalsRecord, usual: Measurement[]): boolean =>
  measurementKeys.some((key) => key !== 'bmi' && !usual.includes(key) && !!vitals[key]?.value);

/** What may be typed as a measurement. Anything else that stands there can still be taken back. */
export const isVitalText = (text: string, before = ''): boolean =>
  /^\d*\.?\d*$/.test(text) || (text !== before && before.startsWith(text));

/** A typed weight that can't be one. What was stored before stands in nobody's way. */
export const isMistyped = ({ isTyped, value, selectedUnit }: VitalEntry): boolean =>
  !!isTyped && weightError(value, selectedUnit) !== '';

/**
 * The measurements whose value or unit differs. The BMI only follows them, and the unit of an empty field
 * says nothing: somebody else may have measured meanwhile.
 */
export const changedVitals = (before: VitalsRecord, after: VitalsRecord): Measurement[] =>
  measurementKeys.filter(
    (key) =>
      key !== 'bmi' &&
      (before[key]?.value !== after[key]?.value ||
        (!!after[key]?.value && before[key]?.selectedUnit !== after[key]?.selectedUnit)),
  );
