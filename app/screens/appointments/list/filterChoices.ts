import { holdsName } from '@/core/text';
import type { AppointmentCardModel } from '../cardModel/types';
import type { FilterChoice } from '../filters';

export const sortingFilters = [
  { index: 0, title: 'Least Recent First', value: 'least_recent_first' },
  { index: 1, title: 'Most Recent First', value: 'most_recent_first' },
  { index: 2, title: 'Patient Name (A-Z)', value: 'patient_name_az' },
  { index: 3, title: 'Patient Name (Z-A)', value: 'patient_name_za' },
];

export const prescriptionFilters = [
  { index: 0, title: 'All', value: '' },
  { index: 1, title: 'Prescription Shared', value: 'shared' },
  { index: 2, title: 'Prescription Created Not Shared', value: 'created' },
  { index: 3, title: 'Prescription Not Created', value: 'not_created' },
];

export type FilterKey =
  'selectedDocs' | 'selectedConsultationType' | 'sortByOption' | 'presSelectedFilter';

/** The four filters while they are being chosen. The queue takes several doctors. */
export type Filters = Record<Exclude<FilterKey, 'selectedDocs'>, FilterChoice> & {
  selectedDocs: FilterChoice | FilterChoice[];
};

export interface FilterOption {
  title: string;
  /** What the choice keeps of it. */
  value: FilterChoice['value'];
  isDoctor?: boolean;
}

export interface FilterSection {
  title: string;
  filter: FilterKey;
  options: FilterOption[];
  /** What its search field says; sections without one have none. */
  search?: string;
}

export const defaultFilters = (isQueue: boolean): Filters => ({
  selectedDocs: isQueue ? [] : { index: 0, value: 1 },
  selectedConsultationType: { index: 0, value: 'All' },
  sortByOption: { index: 0, value: 1 },
  presSelectedFilter: { index: 0, value: 'All' },
});

const isInCategory: Record<number, (card: AppointmentCardModel) => boolean> = {
  0: ({ consult }) => consult.consultation_type === 'In-Clinic',
  1: ({ consult }) => consult.consultation_type === 'Online',
  2: ({ appointment_consultation_type }) => appointment_consultation_type === 2,
};

/** What a doctor is sorted by: the first name, not the title before it. */
function sortName(title: string): string {
  const words = title.split(' ');
  return words.length > 1 ? words[1] : words[0];
}

/** The doctors of the day's appointments. */
export function doctorOptions(cards: AppointmentCardModel[], category: number): FilterOption[] {
  const names = new Map<string, string>();
  for (const { doctor_id, doctor_full_name } of cards.filter(isInCategory[category])) {
    if (doctor_id) names.set(doctor_id, doctor_full_name ?? '');
  }
  const doctors = [...names].map(([value, title]) => ({ title, value, isDoctor: true }));
  doctors.sort((one, other) => sortName(one.title).localeCompare(sortName(other.title)));
  return [{ title: 'All', value: '1', isDoctor: true }, ...doctors];
}

const consultations: Record<number, string[]> = {
  0: ['All', 'In-Clinic Regular', 'In-Clinic Follow-up'],
  1: ['All', 'Tele-Consult Regular', 'Tele-Consult Follow-up'],
  2: ['All'],
};

/** What the user may filter by here. */
export function filterSections(
  category: number,
  isQueue: boolean,
  choosesDoctors: boolean,
  doctors: FilterOption[],
  procedures: string[],
): FilterSection[] {
  const texts = [...consultations[category], ...(category === 0 ? procedures : [])];
  const titles = (options: { title: string }[]) =>
    options.map(({ title }) => ({ title, value: title }));
  const doctor: FilterSection = {
    title: 'Doctor',
    filter: 'selectedDocs',
    options: isQueue ? doctors.slice(1) : doctors,
    search: 'Search for doctor',
  };
  if (isQueue) return choosesDoctors ? [doctor] : [];
  return [
    ...(choosesDoctors ? [doctor] : []),
    ...(category === 2
      ? []
      : [
          {
            title: 'Consultation',
            filter: 'selectedConsultationType' as const,
            options: texts.map((title) => ({ title, value: title })),
            search: 'Search for procedure',
          },
        ]),
    { title: 'Sort By', filter: 'sortByOption', options: titles(sortingFilters) },
    {
      title: 'Prescription Status',
      filter: 'presSelectedFilter',
      options: titles(prescriptionFilters),
    },
  ];
}

export interface PlacedOption extends FilterOption {
  index: number;
}

/**
 * The options that a search leaves, with their places in the whole list. Tele-consultations have two
 * kinds only: a search changes nothing there.
 */
export function searchOptions(
  { options, filter }: FilterSection,
  search: string,
  category: number,
): PlacedOption[] {
  const placed = options.map((option, index) => ({ ...option, index }));
  const isFixed = filter === 'selectedConsultationType' && category !== 0;
  if (!search.trim() || isFixed) return placed;
  return placed.filter(({ title }) => holdsName(title, search));
}

/**
 * Ticked doctors are a list; everything else is one choice. Who comes into the day's list moves the others:
 * only the default is known by its place.
 */
export function isChosen(
  choice: FilterChoice | FilterChoice[],
  option: PlacedOption,
  isQueue: boolean,
): boolean {
  if (Array.isArray(choice)) return choice.some(({ value }) => value === option.value);
  if (isQueue) return false;
  return choice.index === 0 ? option.index === 0 : choice.value === option.value;
}

/** The filters after a tap on an option. Doctors of the queue are ticked and unticked. */
export function choose(
  filters: Filters,
  filter: FilterKey,
  { index, title, value, isDoctor }: PlacedOption,
  isQueue: boolean,
): Filters {
  const record: FilterChoice = { index, value, ...(isDoctor && { doctor_name: title }) };
  if (!isQueue) return { ...filters, [filter]: record };
  const chosen = Array.isArray(filters.selectedDocs) ? filters.selectedDocs : [];
  const others = chosen.filter((each) => each.value !== value);
  return {
    ...filters,
    selectedDocs: others.length < chosen.length ? others : [...chosen, record],
  };
}

/** A filter is set when it isn't at its default; the queue's when a doctor is chosen. */
export const isSet = (choice: FilterChoice | FilterChoice[]) =>
  Array.isArray(choice) ? choice.length > 0 : choice.index > 0;
