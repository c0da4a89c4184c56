import type { ErxMenuOptions } from '@/screens/prescription/menuOptions';

/** The steps in their order, each with the keys by which the overview names its fields. */
const steps = {
  PatientDetailsVitalsScreen: {
    title: 'Patient Details & Vitals',
    keys: ['PatientDetailsVitalsScreen'],
  },
  PatientHistoryDiagnosis: {
    title: 'Patient History & Diagnosis',
    keys: ['CheifComplaints', 'Diagnosis', 'ReportExamination', 'ObstetricCalculator'],
  },
  DrugFilesScreen: { title: 'Drugs & Files', keys: ['Drugs', 'Files'] },
  FollowUpDoctorNotes: {
    title: 'Follow-Up & Doctor Notes ',
    keys: ['SuggestedInvestigations', 'DoctorNotes'],
  },
  VaccineChartsScreen: { title: 'Vaccine Chart ', keys: [] as string[] },
  CustomSectionScreen: { title: 'Custom Section', keys: ['1', '2', '3'] },
};

export type StepRoute = keyof typeof steps;

const order = Object.keys(steps) as StepRoute[];

export const stepTitle = (step: StepRoute): string => steps[step].title;

/** A step keeps its number when others are skipped. */
export const stepPlace = (step: StepRoute): string => `${order.indexOf(step) + 1}/${order.length}`;

export const hasField = (step: StepRoute, key: string): boolean => steps[step].keys.includes(key);

/** Steps that are skipped unless one of these sections is in use. */
const sectionsOf: Partial<Record<StepRoute, string[]>> = {
  DrugFilesScreen: ['DrugMedicine', 'Files'],
  VaccineChartsScreen: ['VaccineChart'],
};

export function nextStep(
  step: StepRoute,
  options: ErxMenuOptions,
): StepRoute | 'WriteEPrescription' {
  const isInUse = (later: StepRoute) =>
    sectionsOf[later]?.some((section) => options[section]?.selection) ?? true;
  return order.slice(order.indexOf(step) + 1).find(isInUse) ?? 'WriteEPrescription';
}
