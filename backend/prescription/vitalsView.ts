import type { WireName } from '../../app/screens/prescription/vitals';
import { calculateBMI } from '../../app/screens/prescription/vitalsWire';
import type { Vitals } from '../records';

const usual: Record<`${WireName}_unit`, string> = {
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

/** An appointment's vitals with their units, and with a BMI wherever weight and height were taken. */
export function vitalsRow(id: string, taken: Vitals) {
  const { weight, height, weight_unit, height_unit } = taken;
  const bmi = calculateBMI({
    propHeight: height,
    propHeightUnit: String(height_unit || usual.height_unit),
    propWeight: weight,
    propWeightUnit: String(weight_unit || usual.weight_unit),
  });
  return { id, ...usual, ...taken, bmi: taken.bmi || bmi || null };
}
