/** Emitted with `{ fromERX }` when the overview has sent the doctor to a field of another step. */
export const PrescriptionFieldFocus = 'PrescriptionFieldFocus';

/** A custom section goes by its place in the list: "1", "2" or "3". */
export type FieldKey =
  | 'PatientDetailsVitalsScreen'
  | 'CheifComplaints'
  | 'ObstetricCalculator'
  | 'Diagnosis'
  | 'ReportExamination'
  | 'Drugs'
  | 'Files'
  | 'FollowUp'
  | 'SuggestedInvestigations'
  | 'DoctorNotes'
  | `${number}`;

/** What a step is opened with from the overview. */
export interface StepParams {
  fromERX?: FieldKey;
  /** The vitals step calls it when it closes. */
  refreshGraph?: () => void;
}
