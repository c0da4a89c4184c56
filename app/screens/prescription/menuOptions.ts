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
