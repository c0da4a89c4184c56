/** Whether a section of the prescription is in use, shown expanded, and printed. */
export interface ErxMenuOption {
  selection?: boolean;
  expand?: boolean;
  includeInErx?: boolean;
  /** Shows the vitals of past visits, whatever its name says. */
  hidePastVitals?: boolean;
  /** By chart: whether that growth chart is printed. */
  [chart: string]: boolean | undefined;
}

export type ErxMenuOptions = Record<string, ErxMenuOption>;

const inUse = { expand: true, selection: true };

export const initialMenuOptions: ErxMenuOptions = {
  Diagnosis: { ...inUse, includeInErx: false },
  DoctorNotes: inUse,
  DrugMedicine: inUse,
  Files: inUse,
  ManualPrescription: inUse,
  PatientDetails: inUse,
  PatientExamination: { ...inUse, includeInErx: false },
  SuggestedInvestigation: inUse,
  PatientHistory: inUse,
  ObstetricCalculator: { ...inUse, includeInErx: false },
  SavedSharedErx: inUse,
  VaccineChart: { expand: false, selection: true },
  Vitals: { ...inUse, hidePastVitals: false, includeInErx: false },
  GrowthChart: {
    ...inUse,
    bmi_for_age: true,
    hc_for_age: true,
    length_for_age: true,
    muac_for_age: true,
    weight_for_age: true,
    weight_for_length: true,
  },
};

/** One switch of the growth charts' print menu. */
export interface GrowthChartToggle {
  textFirst: string;
  textSecond: string;
  key: string;
  selected: boolean;
}

const growthCharts = {
  weight_for_length: 'Weight for Length',
  weight_for_age: 'Weight for Age',
  bmi_for_age: 'BMI for Age',
  hc_for_age: 'HC for Age',
  muac_for_age: 'MUAC for Age',
  length_for_age: 'Length for Age',
};

export function growthChartToggles(option: ErxMenuOption = {}): GrowthChartToggle[] {
  return Object.entries(growthCharts).map(([key, textSecond]) => ({
    textFirst: 'Want to print',
    textSecond,
    key,
    selected: option[key] ?? false,
  }));
}

/** For a doctor who has stored none, and under the stored ones: no growth chart is printed. */
export const defaultMenuOptions: ErxMenuOptions = {
  ...initialMenuOptions,
  GrowthChart: {
    ...Object.fromEntries(Object.keys(growthCharts).map((chart) => [chart, false])),
    expand: false,
    selection: true,
  },
};

/** The order of the sections that is stored with a doctor's first settings. */
export const Sort_Option: Record<string, number> = Object.fromEntries(
  [
    'ManualPrescription',
    'SavedSharedErx',
    'PatientDetails',
    'Vitals',
    'PatientHistory',
    'Diagnosis',
    'PatientExamination',
    'Files',
    'DrugMedicine',
    'PatientFollow-up',
    'DoctorNotes',
    'VaccineChart',
    'GrowthChart',
    'CustomSection1',
    'CustomSection2',
    'CustomSection3',
  ].map((section, place) => [section, place]),
);

/** The growth chart offers to edit this visit, and not to add it. */
export let isEditGrowthChart = false;

export function setIsEditGrowthChart(isEdit = false): void {
  isEditGrowthChart = isEdit;
}
