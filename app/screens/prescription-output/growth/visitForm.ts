import { rangeError, weightError } from '@/screens/prescription/measureRange';
import type { VitalsChange } from '@/screens/prescription/vitalsWire';
import type { VisitRow } from './types';
import { centimetresOf, kilogramsOf, metricBmi } from './visits';

/** Texts as they are typed, in kilograms, centimetres and (the skinfold) millimetres. */
export interface GrowthVisitForm {
  weight: string | number;
  height: string | number;
  bmi: number | '';
  headCircum: string | number;
  muac: string | number;
  triceps: string | number;
  oedema: string;
  measured: string;
  notes: string;
}

export type Typed = 'weight' | 'height' | 'headCircum' | 'muac' | 'triceps';

export function parseVisitObj(visit: VisitRow): GrowthVisitForm {
  const [weight, height] = [kilogramsOf(visit), centimetresOf(visit)];
  return {
    weight,
    height,
    bmi: metricBmi(weight, height),
    headCircum: visit.head_circumference ?? '',
    muac: visit.muac ?? '',
    triceps: visit.triceps ?? '',
    oedema: String(visit.oedema ?? '').toLowerCase(),
    measured: String(visit.measured ?? '').toLowerCase(),
    notes: visit.notes ?? '',
  };
}

/** The index follows the weight and the height. */
export function changed(form: GrowthVisitForm, changes: Partial<GrowthVisitForm>): GrowthVisitForm {
  const next = { ...form, ...changes };
  return { ...next, bmi: metricBmi(next.weight, next.height) };
}

const isDecimalText = (text: string): boolean => /^([+-]?(\d+\.?\d*|\.\d+))?$/.test(text);

/** A sign is taken only where a range then refuses what it makes. */
export const isMeasureText = (text: string, hasRange: boolean): boolean =>
  isDecimalText(text) && (hasRange || !/^[+-]/.test(text));

/** What stands under a field. */
export function errorOf(form: GrowthVisitForm, name: Typed): string {
  if (name === 'weight') return weightError(form.weight);
  return name === 'height' ? '' : rangeError(form[name], 110);
}

/** Only an infant's form shows these three; what is hidden can't be mended, and so blocks nothing. */
export const allValidInputs = (form: GrowthVisitForm, isInfant: boolean): boolean =>
  !isInfant || !(['headCircum', 'muac', 'triceps'] as const).some((name) => errorOf(form, name));

/** One that was stored can stay as it is, however odd. */
export const isMisweighed = (form: GrowthVisitForm, visit: VisitRow): boolean =>
  form.weight !== kilogramsOf(visit) && errorOf(form, 'weight') !== '';

type Entered = Exclude<keyof GrowthVisitForm, 'bmi'>;

const fields: Record<Entered, [name: keyof VitalsChange, unit?: string]> = {
  weight: ['weight', 'Kg'],
  height: ['height', 'cm'],
  headCircum: ['head_circumference', 'cm'],
  muac: ['muac', 'cm'],
  triceps: ['triceps', 'mm'],
  oedema: ['oedema'],
  measured: ['measured'],
  notes: ['notes'],
};

/** What differs between two forms of a visit, by the backend's names. */
export function visitChange(before: GrowthVisitForm, after: GrowthVisitForm): VitalsChange {
  const entered = Object.keys(fields) as Entered[];
  const changes = entered
    .filter((key) => before[key] !== after[key])
    .map((key) => {
      const [name, unit] = fields[key];
      return { [name]: String(after[key]), ...(unit && { [`${name}_unit`]: unit }) };
    });
  return Object.assign({}, ...changes);
}
