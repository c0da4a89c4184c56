import { toTitleCaseString } from '@/core/text';

export const roomFilters = ['all', 'in', 'out', 'leave'] as const;

export const sortingFiltersDoctorAccounts = [
  { id: 1, name: 'Account Name (A-Z)', value: 'doctor_name_a_z' },
  { id: 2, name: 'Account Name (Z-A)', value: 'doctor_name_z_a' },
  { id: 3, name: "Account's (In-Out)", value: 'doctor_name_in_out' },
  { id: 4, name: "Account's (Out-In)", value: 'doctor_name_out_in' },
];

/** The order that a stored key names; the usual one when it names none. */
export const sortIdOf = (key: unknown): number =>
  sortingFiltersDoctorAccounts.find(({ value }) => value === String(key))?.id ?? 1;

/** The chosen specializations as the backend takes them: everybody, one kind of account, or ids. */
export function specializationValue(chosen: (string | number)[]): '' | 0 | 1 | string[] {
  const [first = ''] = chosen;
  if (!(Number(first) < 2)) return chosen.map(String);
  return first === '' ? '' : (Number(first) as 0 | 1);
}

/** One tap on a specialization: several can be chosen together, everything else stands alone. */
export function setSelectedFilter(chosen: string[], tapped: string): string[] {
  if (tapped.length < 2) return [tapped];
  const ids = chosen.filter((id) => id.length > 1);
  return ids.includes(tapped) ? ids.filter((id) => id !== tapped) : [...ids, tapped];
}

export const isSpecialized = (chosen: (string | number)[]): boolean =>
  chosen.length > 0 && !chosen.includes('');

/** What is kept for the user. */
export function savedFilters(
  sortId: number,
  roomStatus: string,
  specialization: (string | number)[],
) {
  const { value: key, name } = sortingFiltersDoctorAccounts[sortId - 1];
  return {
    specialization_filter: specializationValue(specialization),
    status_filter: toTitleCaseString(roomStatus),
    sort_options: { key, name, selected: true },
  };
}

/** What was kept, as the backend gives it back. */
export interface KeptFilters {
  /** The key of the order. */
  sort_options?: unknown;
  filter_options?: {
    specialization_filter?: string | number | string[];
    status_filter?: string;
  } | null;
}

/** What was kept, as the lists take it. */
export function restoredFilters({ sort_options, filter_options }: KeptFilters) {
  const specialization = filter_options?.specialization_filter ?? '';
  return {
    sortId: sortIdOf(sort_options),
    roomStatus: filter_options?.status_filter?.toLowerCase() || 'all',
    specialization: Array.isArray(specialization) ? specialization : [String(specialization)],
  };
}
