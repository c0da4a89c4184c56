import {
  DATE_RANGE,
  type DayRange,
  noRange,
  periodRange,
  periods,
} from '@/components/pickers/period';
import { holdsName } from '@/core/text';
import type { ClinicDoctor } from '@/screens/dashboard/clinicRecords';
import { doctorChoices, doctorNameFilterSubType } from '@/screens/dashboard/doctorNameFilter';

export interface FilterOption {
  title: string;
  /** What the list is asked with; of a doctor, the id. A period has none. */
  value?: string;
  /** A small line under the title. */
  note?: string;
  isProcedure?: boolean;
}

export const DATE_TAB = 'Appointment Date & Time';

export const filterTabs = [
  'Doctor',
  'Consultation',
  'Payment Method',
  DATE_TAB,
  'Payment Transferred Status',
  'Sort By',
  'Amount',
] as const;

export type FilterTab = (typeof filterTabs)[number];

/** The option of each tab, and the days that were picked for a range. */
export type TransactionFilters = Record<FilterTab, FilterOption> & { days: DayRange };

export const dateFilterSubType: FilterOption[] = periods.map((title) => ({ title }));

const transactionsConsultationFilterSubType: FilterOption[] = [
  { title: 'All', value: 'all' },
  { title: 'Tele-Consult Regular', value: 'online-regular' },
  { title: 'Tele-Consult Follow-Up', value: 'online-followup' },
  { title: 'In-Clinic Regular', value: 'inclinic-regular' },
  { title: 'In-Clinic Follow-Up', value: 'inclinic-followup' },
  { title: 'Instant', value: 'instant' },
];

const paymentTransferStatus: FilterOption[] = [
  { title: 'All', value: 'all' },
  { title: 'Success', value: 'success' },
  { title: 'Pending', value: 'pending' },
  { title: 'Failure', value: 'failure' },
];

const paymentMethod: FilterOption[] = [
  { title: 'All', value: 'all' },
  { title: 'Online', value: 'online' },
  { title: 'Paid at Clinic', value: 'by-cash' },
  { title: 'Multiple Modes', value: 'multiple_modes' },
];

const sortByFilterSubType: FilterOption[] = [
  { title: 'Most Recent First', value: 'most_recent_first' },
  { title: 'Least Recent First', value: 'least_recent_first' },
  { title: 'Patient Name(A-Z)', value: 'patient_name_az' },
  { title: 'Patient Name(Z-A)', value: 'patient_name_za' },
];

const amountFilterType: FilterOption[] = [
  { title: 'All', value: '' },
  { title: 'Partial Fee', value: 'partial_amount' },
];

/** The options of each tab; the first is its default. */
export function filterOptions(
  doctors: ClinicDoctor[] = [],
  procedures: string[] = [],
): Record<FilterTab, FilterOption[]> {
  return {
    Doctor: [
      doctorNameFilterSubType.all,
      ...doctorChoices(doctors).map(({ value, ...shown }) => ({
        ...shown,
        value: value.doctor_id,
      })),
    ],
    Consultation: [
      ...transactionsConsultationFilterSubType,
      ...[...new Set(procedures)].map((title) => ({ title, value: title, isProcedure: true })),
    ],
    'Payment Method': paymentMethod,
    [DATE_TAB]: dateFilterSubType,
    'Payment Transferred Status': paymentTransferStatus,
    'Sort By': sortByFilterSubType,
    Amount: amountFilterType,
  };
}

const fixedOptions = filterOptions();

export const defaultFilterType = {
  ...Object.fromEntries(filterTabs.map((tab) => [tab, fixedOptions[tab][0]])),
  days: noRange,
} as TransactionFilters;

/** The days of the chosen period as of now: the list may have been open overnight. */
export const daysOf = ({ days, [DATE_TAB]: { title } }: TransactionFilters, now: Date): DayRange =>
  periodRange(periods.indexOf(title), days, now);

export const isSameOption = (one: FilterOption, other: FilterOption): boolean =>
  one.title === other.title && one.value === other.value;

export const isTabSet = (filters: TransactionFilters, tab: FilterTab): boolean =>
  !isSameOption(filters[tab], fixedOptions[tab][0]);

export const isFiltered = (filters: TransactionFilters): boolean =>
  filterTabs.some((tab) => isTabSet(filters, tab));

export const isDateRange = ({ title }: FilterOption): boolean => title === periods[DATE_RANGE];

export function isTabOffered(
  tab: FilterTab,
  { isStaff, isMyClinic, isConsultant }: Record<'isStaff' | 'isMyClinic' | 'isConsultant', boolean>,
): boolean {
  if (tab === 'Doctor') return isStaff || (!isMyClinic && !isConsultant);
  return tab !== 'Amount' || !isMyClinic;
}

export const optionsNamed = (search: string, options: FilterOption[]): FilterOption[] =>
  options.filter(({ title }) => holdsName(title, search));
