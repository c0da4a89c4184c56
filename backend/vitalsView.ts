import type { Vitals } from './records';

const usual = {
  weight_unit: 'Kg',
  height_unit: 'cm',
  bp_systolic_unit: 'mmHg',
  bp_diastolic_unit: 'mmHg',
  temperature_unit: '°F',
  spo2_unit: '%',
  random_glucose_unit: 'mg/dL',
  pulse_rate_unit: 'bpm',
  respiration_rate_unit: 'breaths/min',
  lmp_unit: 'Days',
  bmi_unit: 'kg/m2',
};

/** An appointment's vitals with their units. Readers work out a BMI that is null. */
export const vitalsRow = (id: string, taken: Vitals) => ({
  id,
  ...usual,
  ...taken,
  bmi: taken.bmi || null,
});
