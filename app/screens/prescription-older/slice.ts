import type { Action } from '@/core/store/action';
import { SET_PATIENT_DETAILS, SET_RX_VITALS, withVitals } from '@/screens/prescription/slice';
import { lastSavedText, NOT_SAVED_TEXT } from '@/screens/prescription/state';
import {
  initialOlderPrescription,
  NOT_SAVED,
  type OlderPrescriptionState,
  type Suggestion,
} from './state';

// The other editor's slice hears these two as well.
export { SET_PATIENT_DETAILS, SET_RX_VITALS };

export const SET_APPOINTMENT_INFO = 'SET_APPOINTMENT_INFO';
export const SET_APPOINTMENT_INFO_AFTER_RESET = 'SET_APPOINTMENT_INFO_AFTER_RESET';
export const SET_DRUG = 'SET_DRUG';
export const SET_EXAMINATION = 'SET_EXAMINATION';
export const SET_NEXT_FOLLOW_UP = 'SET_NEXT_FOLLOW_UP';
export const SET_SUGGESTION = 'SET_SUGGESTION';
export const SET_NOTES = 'SET_NOTES';
export const SET_LMP = 'SET_LMP';
export const RESET_DATA = 'RESET_DATA';
export const SET_DATA_FOR_PRESCRIPTION = 'SET_DATA_FOR_PRESCRIPTION';
export const SET_AUTOSAVE = 'SET_AUTOSAVE';
export const SHOW_EXTENSION_POPUP = 'SHOW_EXTENSION_POPUP';
export const LAST_SAVED = 'LAST_SAVED';
export const SET_AUTO_FILL_ChiefComplaints = 'SET_AUTO_FILL_ChiefComplaints';
export const SET_AUTO_FILL_Diagnosis = 'SET_AUTO_FILL_Diagnosis';
export const SET_AUTO_FILL_Drugs = 'SET_AUTO_FILL_Drugs';
export const SET_AUTO_FILL_Instructions = 'SET_AUTO_FILL_Instructions';
export const SET_AUTO_FILL_LabsAndFindings = 'SET_AUTO_FILL_LabsAndFindings';
export const SET_AUTO_FILL_Examination_Instruction = 'SET_AUTO_FILL_Examination_Instruction';

/** Actions that replace one field by their payload. */
const replaced: Record<string, keyof OlderPrescriptionState> = {
  [SET_PATIENT_DETAILS]: 'patient_info',
  [SET_DRUG]: 'medication',
  [SET_EXAMINATION]: 'lab_results',
  [SET_SUGGESTION]: 'suggestion',
  [SET_NOTES]: 'doctor_notes',
  [SET_LMP]: 'isLMPVisible',
  [SET_AUTOSAVE]: 'isAutoSave',
  [SHOW_EXTENSION_POPUP]: 'showSessionExtensionPopUp',
  [SET_AUTO_FILL_ChiefComplaints]: 'autoFillChiefComplaints',
  [SET_AUTO_FILL_Diagnosis]: 'autoFillDiagnosis',
  [SET_AUTO_FILL_Instructions]: 'autoFillInstructions',
  [SET_AUTO_FILL_LabsAndFindings]: 'autoFillLabsAndFindings',
  [SET_AUTO_FILL_Examination_Instruction]: 'autoFillExaminationInst',
};

interface DrugSearchReply {
  statusCode?: number | string;
  drugs_from_database?: Suggestion[] | null;
  drugs_added_by_doctor?: Suggestion[] | null;
}

/** The catalogue's drugs, then the doctor's own. Whatever isn't a good answer empties the list. */
function suggestedDrugs(reply?: DrugSearchReply): Suggestion[] {
  if (!reply || Number(reply.statusCode) !== 200) return [];
  return [...(reply.drugs_from_database ?? []), ...(reply.drugs_added_by_doctor ?? [])];
}

export function PresciptionIntitals(
  state: OlderPrescriptionState = initialOlderPrescription,
  action: Action,
): OlderPrescriptionState {
  const { type, payload } = action;
  if (replaced[type]) return { ...state, [replaced[type]]: payload };

  switch (type) {
    case SET_RX_VITALS:
      return withVitals(state, action);
    case SET_APPOINTMENT_INFO:
      return { ...state, appointment_id: payload, isFromVideoCall: true };
    case SET_APPOINTMENT_INFO_AFTER_RESET: {
      const { appointment_id, isFromVideoCall, isFromMyPatientsDetail = false } = payload;
      return { ...state, appointment_id, isFromVideoCall, isFromMyPatientsDetail };
    }
    case SET_NEXT_FOLLOW_UP: {
      const { follow_up_date, no_of_days } = payload;
      return { ...state, follow_up_date, no_of_days };
    }
    case RESET_DATA:
      return initialOlderPrescription;
    case SET_DATA_FOR_PRESCRIPTION:
      return { ...initialOlderPrescription, ...payload };
    case LAST_SAVED:
      return {
        ...state,
        lastSaved: payload === NOT_SAVED ? NOT_SAVED_TEXT : lastSavedText(payload),
      };
    case SET_AUTO_FILL_Drugs:
      return { ...state, autoFillDrugs: suggestedDrugs(payload) };
    default:
      return state;
  }
}
