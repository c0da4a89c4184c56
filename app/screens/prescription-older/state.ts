import { lastSavedText } from '@/screens/prescription/state';
import { getShortVitals } from '@/screens/prescription/vitals';

/** One drug of the older editor. */
export interface LegacyDrugRow {
  drug: string;
  drug_id?: string | null;
  /** How many days, weeks or months; the whole text when it was saved with another unit. */
  duration: string;
  /** 0 days, 1 weeks, 2 months. */
  freqUnit?: number;
  /** Morning, afternoon, night: "1-0-1". */
  frequency: string;
  instruction: string;
  /** The row is open. */
  visibility: boolean;
}

export interface TextRow {
  value: string;
}

export interface LabRow {
  test: string;
  instruction: string;
}

/** An entry of the doctor's own list of a field; those of the drug list have the other two names. */
export interface OwnSuggestion {
  id?: string;
  label?: string;
  doctor_drug_id?: string;
  drug_name?: string;
}

export interface CatalogueDrug {
  _id: string;
  _source: { drug_name: string; packaging?: string; salt_composition?: string };
}

export type Suggestion = OwnSuggestion & Partial<CatalogueDrug>;

/** For `LAST_SAVED` in place of a count: the backend lacks something that was typed. */
export const NOT_SAVED = 'not saved';

export const blankLabRow = (): LabRow => ({ test: '', instruction: '' });

export const blankDrug = (visibility: boolean): LegacyDrugRow => ({
  drug: '',
  duration: '',
  freqUnit: 0,
  frequency: '',
  instruction: '',
  visibility,
});

/** The prescription of the older editor, which consultations over a call use. */
export const initialOlderPrescription = {
  appointment_id: '' as string | number,
  patient_info: {
    height: '',
    weight: '',
    lmp: '',
    cheifComplaints: [{ value: '' }, { value: '' }] as TextRow[],
    history: '',
    diagnosis: [{ value: '' }, { value: '' }] as TextRow[],
  },
  follow_up_date: '' as Date | string,
  lab_results: [blankLabRow()],
  vitals: getShortVitals(),
  /** They could not be loaded: what is on the screen are blanks, and nobody's measurements. */
  areVitalsUnknown: false,
  medication: [blankDrug(true), blankDrug(false), blankDrug(false)],
  suggestion: '',
  /** As typed; "" when the follow-up was picked on the calendar. */
  no_of_days: '',
  isAutoSave: false,
  /** The patient is female. */
  isLMPVisible: false,
  lastSaved: lastSavedText(0),
  showSessionExtensionPopUp: false,
  isFromVideoCall: false,
  isFromMyPatientsDetail: false,
  autoFillChiefComplaints: [] as Suggestion[],
  autoFillDiagnosis: [] as Suggestion[],
  autoFillDrugs: [] as Suggestion[],
  autoFillInstructions: [] as Suggestion[],
  autoFillLabsAndFindings: [] as Suggestion[],
  autoFillExaminationInst: [] as Suggestion[],
  doctor_notes: '' as string | undefined,
};

export type OlderPrescriptionState = typeof initialOlderPrescription;

export const hasText = (rows: TextRow[] = []): boolean => rows.some(({ value }) => value.trim());
