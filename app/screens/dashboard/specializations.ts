import type { ClinicDoctor } from './clinicRecords';

export interface SpecializationOption {
  name: string;
  id: string;
}

/** "" for all, "0" doctors, "1" resources; otherwise specialization ids. */
export type DoctorAccountFilter = (string | number)[];

const fixedOptions: SpecializationOption[] = [
  { name: 'All', id: '' },
  { name: 'Show Resources', id: '1' },
  { name: 'Show Doctors', id: '0' },
];

/** The specialization that the doctor-account screens show; a resource goes by its own name. */
export function shownSpecialization(doctor: ClinicDoctor): string {
  if (Number(doctor.account_type) > 0) return doctor.doctor_name || doctor.dr_name || '';
  return doctor.specialization || doctor.doctor_specialization || '';
}

export function withSpecialization(doctors: ClinicDoctor[]): ClinicDoctor[] {
  return doctors.map((doctor) => ({ ...doctor, specialization: shownSpecialization(doctor) }));
}

/** The options of the doctor-account filter: the fixed ones, then each specialization once. */
export function generateSpecializationList(doctors: ClinicDoctor[]): SpecializationOption[] {
  const options = new Map<string, SpecializationOption>();
  for (const doctor of doctors) {
    const id = doctor.specialization_id ?? '';
    const key = String(id).toLowerCase();
    if (!options.has(key)) options.set(key, { name: shownSpecialization(doctor), id });
  }
  const sorted = [...options.values()].sort((a, b) => a.name.localeCompare(b.name));
  return [...fixedOptions, ...sorted];
}

export function getFilteredDoctorAccounts(
  doctors: ClinicDoctor[],
  filter: DoctorAccountFilter,
): ClinicDoctor[] {
  const [first] = filter;
  if (Number(first) < 2) {
    return doctors.filter((doctor) => String(doctor.account_type ?? 0).includes(String(first)));
  }
  return doctors.filter((doctor) => filter.includes(doctor.specialization_id ?? ''));
}
