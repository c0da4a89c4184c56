export interface ListOption {
  title: string;
  value: boolean;
}

export const upcomingAppointmentFilterSubType = {
  all: { title: 'All', value: false },
  upcoming: { title: 'With Upcoming', value: true },
};

export const sortByFilterSubType = {
  mostReentFirst: { title: 'Most Recent First', value: true },
  lestRecentFirst: { title: 'Least Recent First', value: false },
};

export const listCategories = [
  { title: 'Upcoming Appointment', options: Object.values(upcomingAppointmentFilterSubType) },
  { title: 'Sort By', options: Object.values(sortByFilterSubType) },
] as const;

type Category = (typeof listCategories)[number]['title'];

export type MyPatientsFilters = Record<Category, ListOption>;

export const defaultMyPatientsFilterType: MyPatientsFilters = {
  'Upcoming Appointment': upcomingAppointmentFilterSubType.all,
  'Sort By': sortByFilterSubType.mostReentFirst,
};

export const isSet = (filters: MyPatientsFilters, category: Category) =>
  filters[category].value !== defaultMyPatientsFilterType[category].value;
