import type { Measure } from './types';

export interface ChartKind {
  title: string;
  /** Names its reference table and its print switch. */
  key: string;
  x: Measure;
  y: Measure;
  /** Offered only up to the age of two. */
  isForInfants?: boolean;
}

/** In the order of the menu; the first is shown when the screen opens. */
export const chartKinds: ChartKind[] = [
  { title: 'Weight for Length', key: 'weight_for_length', x: 'height', y: 'weight' },
  { title: 'Weight for Age', key: 'weight_for_age', x: 'age', y: 'weight' },
  { title: 'BMI for Age', key: 'bmi_for_age', x: 'age', y: 'bmi' },
  { title: 'HC for Age', key: 'hc_for_age', x: 'age', y: 'headCircum', isForInfants: true },
  { title: 'MUAC for age', key: 'muac_for_age', x: 'age', y: 'muac', isForInfants: true },
  { title: 'Length for Age', key: 'length_for_age', x: 'age', y: 'height' },
];

export const OLDEST_YEARS = 18;
