import { type DrugChoices, noDrugChoices } from './drugList';
import type { DrugRow } from './drugRows';
import type { GrowthTables } from './growthTables';
import type { GrowthChartPaths, GrowthVitals } from './growthVitals';
import { growthChartToggles, initialMenuOptions } from './menuOptions';
import { getObstetricDetails } from './obstetric';
import {
  type CustomSectionRecord,
  type DrugSearchItem,
  type ErxPatientDetails,
  type FindingItem,
  type InstructionSearchItem,
  noObstetricHistory,
  type RxAppointment,
  type RxFileItem,
  type TermChip,
  type VaccineGroup,
} from './types';
import { getDefaultVitals } from './vitals';

/** How long ago the last save was, counted in ticks of 20 seconds. */
export function lastSavedText(ticks: unknown): string {
  const texts = ['Last saved just now', 'Last saved 20 seconds ago'];
  return texts[Number(ticks)] ?? 'Last saved 40 seconds ago';
}

export const NOT_SAVED_TEXT = 'Changes not saved yet';

/** The one prescription that is being written in the sections' editor. */
export const initialPrescription = {
  prescription_id: '',
  appointment_id: '',
  appointment: {} as RxAppointment,
  selectedMenuOptions: initialMenuOptions,
  vitals: getDefaultVitals(),
  /** They could not be loaded: what is on the screen are blanks, and nobody's measurements. */
  areVitalsUnknown: false,
  chiefComplaints: [] as TermChip[],
  pastMedicalHistory: [] as TermChip[],
  familyHistory: [] as TermChip[],
  obstetricHistory: noObstetricHistory,
  obstetricDetails: getObstetricDetails(),
  menstrualHistory: [] as TermChip[],
  lifestyleHistory: [] as TermChip[],
  diagnosis: [] as FindingItem[],
  reportsExamination: [] as FindingItem[],
  /** Removed drugs that the backend still has to hear of are in it too. */
  medication: [] as DrugRow[],
  /** Counts on from one prescription to the next: no two drug rows ever share a key. */
  lastRowKey: 0,
  uploadedFiles: [] as RxFileItem[],
  followUpDate: '',
  suggestedInvestigations: [] as TermChip[],
  instructionsAndNotes: [] as TermChip[],
  doctorNotes: '',
  vaccineChart: [] as VaccineGroup[],
  /** Absent while those of a saved prescription aren't loaded: what isn't known can't be saved. */
  vaccineChartNotes: '' as string | undefined,
  customSection: [] as CustomSectionRecord[],

  /** Hits of the one search that is shown, of terms or of drugs. */
  searchList: [] as (TermChip | DrugSearchItem)[],
  totalCount: 0,
  paginationLoading: false,

  /** The patient is female. */
  isLMPVisible: false,
  templateName: '',
  /** What a template carries has changed since one was loaded or saved. */
  isTemplateUpdated: false,
  isSaveTemplateChecked: false,
  isAutoSave: false,
  lastSaved: lastSavedText(0),
  isFromMyPatientsDetail: false,

  growthChart: { percentile: {} as GrowthTables, zScore: {} as GrowthTables },
  growthChartSettingMenu: growthChartToggles(),
  growthChartVitals: {} as GrowthVitals,
  growthChartS3Path: {} as GrowthChartPaths,
  growthChartS3PathRaw: {} as GrowthChartPaths,

  drugInstructionSearchList: [] as InstructionSearchItem[],
  instructionSearchtotalpaginationLoading: false,
  instructionSearchtotalCount: 0,
  htmlPdfObj: { footer: '', header: '', mainContent: '' },
  /** Positions of the drug cards that the doctor has opened. */
  drugCollapseArray: [] as number[],
  drugDropdownData: noDrugChoices as DrugChoices,
  drugDropdownDataLoading: false,
  patientDetailsFromState: {} as ErxPatientDetails,
};

export type PrescriptionState = typeof initialPrescription;
