import { withDecimalPoint } from '@/core/text';
import { weightError } from '@/screens/prescription/measureRange';
import type { VaccineRecord } from '@/screens/prescription/types';
import type { VitalsChange, VitalsRow } from '@/screens/prescription/vitalsWire';

export const heightUnits = ['cm', `ft'in"`] as const;
export const weightUnits = ['Kg', 'Lbs'] as const;

export interface Brand {
  /** Empty for one that was typed. */
  id: string;
  name: string;
  category_id: string;
}

/** Stands for a brand that the doctor types. */
export const otherBrand: Brand = { id: '', name: 'Other', category_id: '' };

/** As typed. A unit that isn't known is absent. */
export interface Measures {
  height: string;
  height_unit?: string;
  weight: string;
  weight_unit?: string;
  head_circumference: string;
}

/** What the doctor enters of one vaccine, beside its brand. Days are YYYY-MM-DD or "". */
export interface Entry extends Measures {
  scheduled_date: string;
  vaccinated_date: string;
}

/** What is being recorded. A custom vaccine that is being named has no entry. */
export interface Chosen {
  vaccine: VaccineRecord;
  entry?: Entry;
  /** The entry before the doctor changed it. */
  before?: Entry;
}

const textOf = (value: unknown) => (value ? String(value) : '');

function unitIn(text: unknown, units: readonly string[]): string | undefined {
  const words = textOf(text).toLowerCase();
  return [...units].reverse().find((unit) => words.includes(unit.toLowerCase().split("'")[0]));
}

/** From no unit, the first press leads to the second. */
export const otherUnit = (unit: string | undefined, units: readonly string[]): string =>
  unit === units[1] ? units[0] : units[1];

/** What the vaccine lacks comes from the vitals: a value always together with its own unit. */
export function entryOf(vaccine: VaccineRecord, vitals: VitalsRow): Entry {
  const unitOf = (name: 'height' | 'weight', units: readonly string[]) => {
    const own = !vaccine[name] && vitals[name] ? '' : vaccine[`${name}_unit`];
    return unitIn(own || vitals[`${name}_unit`], units);
  };
  return {
    scheduled_date: vaccine.scheduled_date ?? '',
    vaccinated_date: vaccine.vaccinated_date ?? '',
    height: textOf(vaccine.height || vitals.height),
    height_unit: unitOf('height', heightUnits),
    weight: textOf(vaccine.weight || vitals.weight),
    weight_unit: unitOf('weight', weightUnits),
    head_circumference: textOf(vaccine.head_circumference || vitals.head_circumference),
  };
}

/** Each with its unit. */
const measures = [
  ['height', 'height_unit'],
  ['weight', 'weight_unit'],
  ['head_circumference'],
] as const;

/** The entry of another day, to which other vitals belong. What was typed stays. */
export function givenOn(
  vaccinated_date: string,
  entry: Entry,
  vaccine: VaccineRecord,
  vitalsOn: (day: string) => VitalsRow,
): Entry {
  const filled = entryOf(vaccine, vitalsOn(entry.vaccinated_date));
  const next = entryOf(vaccine, vitalsOn(vaccinated_date));
  const untouched = measures.filter((fields) => fields.every((one) => entry[one] === filled[one]));
  const changes = Object.fromEntries(untouched.flat().map((field) => [field, next[field]]));
  return { ...entry, ...changes, vaccinated_date };
}

export function recordedBrand(vaccine: VaccineRecord): Brand | undefined {
  const { vaccine_brand_name: name, master_vaccine_brand_id, vaccine_category_id } = vaccine;
  if (!name) return undefined;
  return { id: textOf(master_vaccine_brand_id), name, category_id: textOf(vaccine_category_id) };
}

export interface BrandCategory {
  category_id: string;
  vaccine?: { id: string; name: string }[] | null;
}

export const brandList = (categories: readonly BrandCategory[]): Brand[] => [
  ...categories.flatMap(({ category_id, vaccine }) =>
    (vaccine ?? []).map(({ id, name }) => ({ id: String(id), name, category_id })),
  ),
  otherBrand,
];

/** The text of a measurement after a key; nothing when that is no number. ".5" is never five. */
export const typedMeasure = (text: string): string | undefined =>
  /^\d*[.,'’]?\d*$/.test(text) ? withDecimalPoint(text).replace(/^\./, '0.') : undefined;

const isMeasured = ({ height, weight, head_circumference }: Measures) =>
  !!(height || weight || head_circumference);

/** What keeps an entry from being saved; "" when nothing does. An odd weight from before it doesn't. */
export function missingOf(entry: Entry, brand?: Brand, before = entry): string {
  const isWeighed = entry.weight !== before.weight || entry.weight_unit !== before.weight_unit;
  if (isWeighed && weightError(entry.weight, entry.weight_unit)) {
    return 'Please check the highlighted fields';
  }
  if (!entry.scheduled_date) return 'Choose the due date';
  const isTakenAsGiven = !!brand?.name || isMeasured(entry);
  return isTakenAsGiven && !entry.vaccinated_date
    ? 'Choose the vaccinated date, or leave the brand and the measurements empty'
    : '';
}

/** A vaccine that is added by name, in the group of the one beside it. */
export const newCustomVaccine = (neighbour?: VaccineRecord): VaccineRecord => ({
  vaccine_schedule_id: neighbour?.vaccine_schedule_id,
  schedule_id: neighbour?.schedule_id,
  custom_vaccine: true,
  vaccine_id: '',
  name: '',
  prescription_vaccination_id: '',
});

/** A vaccine that is only being added has no entry. */
export function vaccineBody(
  vaccine: VaccineRecord,
  entry: Entry | undefined,
  brand: Brand | undefined,
  owner: { prescription_id: string; patient_account_id?: string | number },
) {
  return {
    prescription_id: vaccine.prescription_id || owner.prescription_id,
    vaccine_id: vaccine.vaccine_id,
    vaccine_name: vaccine.name,
    vaccine_category_id: brand?.category_id ?? (vaccine.custom_vaccine ? undefined : ''),
    vaccine_brand_name: brand?.name ?? '',
    master_vaccine_brand_id: brand?.id ?? '',
    scheduled_date: entry?.scheduled_date ?? '',
    vaccinated_date: entry?.vaccinated_date ?? '',
    patient_account_id: owner.patient_account_id,
    height: entry?.height ?? '',
    weight: entry?.weight ?? '',
    head_circumference: entry?.head_circumference ?? '',
    height_unit: entry ? entry.height_unit : '',
    weight_unit: entry ? entry.weight_unit : '',
    head_circumference_unit: entry ? 'cm' : '',
    master_vaccine_schedule_id: vaccine.schedule_id || vaccine.vaccine_schedule_id,
    prescription_vaccination_id: vaccine.prescription_vaccination_id ?? undefined,
  };
}

/**
 * What the doctor has measured for a dose of that day's visit. An emptied field blanks nothing: without
 * a dose, the measurements have to be taken out.
 */
export function measuredChange(before: Entry, after: Entry, visitDay: string): VitalsChange {
  if (after.vaccinated_date !== visitDay) return {};
  const units = { height: after.height_unit, weight: after.weight_unit, head_circumference: 'cm' };
  const changes = (['height', 'weight', 'head_circumference'] as const)
    .filter((name) => {
      const unit = `${name}_unit` as keyof Entry;
      return after[name] && (after[name] !== before[name] || after[unit] !== before[unit]);
    })
    .map((name) => ({ [name]: after[name], [`${name}_unit`]: units[name] }));
  return Object.assign({}, ...changes);
}
