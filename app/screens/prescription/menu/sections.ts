import type { IconName } from '@/components/Icon';
import type { ErxMenuOptions } from '../menuOptions';

const cards = [
  {
    title: 'Patient Details & Vitals',
    subtitle: 'Patient Details with Vitals',
    route: 'PatientDetailsVitalsScreen',
    icon: 'heart-pulse',
    sections: [],
  },
  {
    title: 'Patient History & Diagnosis',
    subtitle: 'Patient History with Diagnosis',
    route: 'PatientHistoryDiagnosis',
    icon: 'stethoscope',
    sections: [],
  },
  {
    title: 'Drugs & Files',
    subtitle: 'Drugs and Files of patient',
    route: 'DrugFilesScreen',
    icon: 'pill',
    sections: ['DrugMedicine', 'Files'],
  },
  {
    title: 'Follow-Up & Doctor Notes',
    subtitle: 'Follow-Up date for Patient',
    route: 'FollowUpDoctorNotes',
    icon: 'calendar-edit-outline',
    sections: [],
  },
  {
    title: 'Vaccine Chart',
    subtitle: 'Vaccine Schedule for Patient',
    route: 'VaccineChartsScreen',
    icon: 'needle',
    sections: ['VaccineChart'],
  },
  {
    title: 'Growth Chart',
    subtitle: 'Growth Chart for kids',
    route: 'GrowthChartScreen',
    icon: 'chart-line',
    sections: ['GrowthChart'],
  },
  {
    title: 'Custom Section',
    subtitle: 'Custom section for Patient',
    route: 'CustomSectionScreen',
    icon: 'text-box-plus-outline',
    sections: [],
  },
] as const satisfies {
  title: string;
  subtitle: string;
  route: string;
  icon: IconName;
  /** One of these has to be in use; none for a card that is always there. */
  sections: string[];
}[];

export type SectionCard = (typeof cards)[number];

export const sectionCards = (options: ErxMenuOptions): SectionCard[] =>
  cards.filter(
    ({ sections }) => sections.length === 0 || sections.some((key) => options[key]?.selection),
  );

const optional: [section: string, label: string][] = [
  ['Vitals', 'Vitals'],
  ['PatientHistory', 'Patient History'],
  ['Diagnosis', 'Diagnosis'],
  ['PatientExamination', 'Patient Examination'],
  ['DrugMedicine', 'Drug & Medicines'],
  ['VaccineChart', 'Vaccine  Chart'],
  ['Files', 'Files'],
  ['SuggestedInvestigation', 'S. Investigations'],
  ['GrowthChart', 'Growth Chart'],
];

/** What a doctor may do without. */
export const optionalSections = (withObstetrics: boolean): typeof optional =>
  withObstetrics ? [...optional, ['ObstetricCalculator', 'Obstetric Calculator']] : optional;
