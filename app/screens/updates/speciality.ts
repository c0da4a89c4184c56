import type { MedSpecialityRecord, SpecialityChoice } from './records';

export const ALL_SPECIALITIES: SpecialityChoice = { id: null, name: 'All' };

/** The mapping of a doctor for whom the service has none. */
export const everySpeciality: MedSpecialityRecord = {
  ...ALL_SPECIALITIES,
  doctor_specialization_id: null,
  specialty_id: null,
};

/** The choice that a doctor's mapping stands for. */
export function ownSpeciality(mapping: Partial<MedSpecialityRecord>): SpecialityChoice {
  return { id: mapping.specialty_id ?? mapping.id ?? null, name: mapping.name ?? 'All' };
}
