import type { Action } from '@/core/store/action';
import { changeDrug } from './jobs/changeDrug';
import { withRowKeys } from './jobs/drugKeys';
import { growthChartToggles } from './menuOptions';
import { getObstetricDetails } from './obstetric';
import { initialPrescription, lastSavedText, type PrescriptionState } from './state';
import { noObstetricHistory } from './types';
import { type VitalsRecord, withoutLmp } from './vitals';

export const RESET_PRESCRIPTION_REDUCER = 'RESET_PRESCRIPTION_REDUCER';
export const SET_PRESCRIPTION_APPOINTMENT_ID = 'SET_PRESCRIPTION_APPOINTMENT_ID';
export const SET_PRESCRIPTION_APPOINTMENT = 'SET_PRESCRIPTION_APPOINTMENT';
export const SET_PRESCRIPTION_DATA = 'SET_PRESCRIPTION_DATA';
export const SET_PRESCRIPTION_FROM_MYPATIENTS = 'SET_PRESCRIPTION_FROM_MYPATIENTS';
export const SET_PRESCRIPTION_LMP = 'SET_PRESCRIPTION_LMP';
export const SET_PATIENT_DETAILS = 'SET_PATIENT_DETAILS';
export const SET_PRESCRIPTION_MENU_OPTION = 'SET_PRESCRIPTION_MENU_OPTION';

export const SET_RX_VITALS = 'SET_RX_VITALS';
export const SET_CHIEF_COMPAINTS = 'SET_CHIEF_COMPAINTS';
export const SET_PAST_MEDICAL_HISTORY = 'SET_PAST_MEDICAL_HISTORY';
export const SET_FAMILY_HISTORY = 'SET_FAMILY_HISTORY';
export const SET_MENSTRUAL_HISTORY = 'SET_MENSTRUAL_HISTORY';
export const SET_LIFE_HISTORY = 'SET_LIFE_HISTORY';
export const SET_OBSTETRIC_HISTORY = 'SET_OBSTETRIC_HISTORY';
export const SET_OBSTETRIC_DETAILS = 'SET_OBSTETRIC_DETAILS';
export const RESET_OBSTETRIC_DETAILS = 'RESET_OBSTETRIC_DETAILS';
export const SET_DIAGNOSIS = 'SET_DIAGNOSIS';
export const CREATE_DIAGNOSIS_ARRAY = 'CREATE_DIAGNOSIS_ARRAY';
export const DELETE_ITEM_FROM_DIAGNOSIS_ARRAY = 'DELETE_ITEM_FROM_DIAGNOSIS_ARRAY';
export const ON_CHANGE_TEXT_DIAGNOSIS_ARRAY = 'ON_CHANGE_TEXT_DIAGNOSIS_ARRAY';
export const SET_REPORTS_EXAMINATION = 'SET_REPORTS_EXAMINATION';
export const CREATE_REPORT_EXAM_ARRAY = 'CREATE_REPORT_EXAM_ARRAY';
export const DELETE_ITEM_FROM_REPORT_EXAM_ARRAY = 'DELETE_ITEM_FROM_REPORT_EXAM_ARRAY';
export const ON_CHANGE_TEXT_REPORT_EXAM_ARRAY = 'ON_CHANGE_TEXT_REPORT_EXAM_ARRAY';

export const SET_MEDICATION = 'SET_MEDICATION';
export const SET_MEDICATION_INDEX_VAL = 'SET_MEDICATION_INDEX_VAL';
export const SET_DRUG_COLLAPSE_ARRAY = 'SET_DRUG_COLLAPSE_ARRAY';
export const UPDATE_DRUG_COLLAPSE_ARRAY = 'UPDATE_DRUG_COLLAPSE_ARRAY';
export const SET_DRUG_DROPDOWN_DATA_LOADING = 'SET_DRUG_DROPDOWN_DATA_LOADING';
export const SET_INSTRUCTION_SEARCH_LIST = 'SET_INSTRUCTION_SEARCH_LIST';
export const SET_UPLOADED_FILES = 'SET_UPLOADED_FILES';

export const SET_FOLLOW_UP = 'SET_FOLLOW_UP';
export const SET_SUGGESTED_INVESTIGATIONS = 'SET_SUGGESTED_INVESTIGATIONS';
export const SET_INSTRUCTIONS_AND_NOTES = 'SET_INSTRUCTIONS_AND_NOTES';
export const SET_DOCTOR_NOTES = 'SET_DOCTOR_NOTES';
export const SET_VACCINE_CHART = 'SET_VACCIN_CHART';
export const SET_VACCINE_CHART_NOTES = 'SET_VACCIN_CHART_NOTES';
export const SET_CUSTOM_SECTIONS = 'SET_CUSTOM_SECTIONS';

export const SET_PAGIANTION_LOADING = 'SET_PAGIANTION_LOADING';
export const SET_SEARCH_LIST = 'SET_SEARCH_LIST';
export const ADD_TO_SEARCH_LIST = 'ADD_SET_SEARCH_LIST';
export const RESET_SEARCH_LIST = 'RESET_SEARCH_LIST';

export const SET_TEMPLATE_NAME = 'SET_TEMPLATE_NAME';
export const SET_ISTEMPLATE_UPDATED = 'SET_ISTEMPLATE_UPDATED';
export const SET_ISTEMPLATE_CHECKED = 'SET_ISTEMPLATE_CHECKED';
export const SET_IS_AUTO_SAVE = 'SET_IS_AUTO_SAVE';
export const PRESCRIPTION_LAST_SAVE = 'PRESCRIPTION_LAST_SAVE';

export const SET_GROWTH_CHART_CSV_DATA = 'SET_GROWTH_CHART_CSV_DATA';
export const CREATE_CHART_SETTINGS_MENU = 'CREATE_CHART_SETTINGS_MENU';
export const SET_CHART_SETTINGS_MENU = 'SET_CHART_SETTINGS_MENU';
export const SET_HTML_OBJ = 'SET_HTML_OBJ';

/** Actions that replace one field by their payload. */
const replaced: Record<string, keyof PrescriptionState> = {
  [SET_PRESCRIPTION_APPOINTMENT]: 'appointment',
  [SET_PATIENT_DETAILS]: 'patientDetailsFromState',
  [SET_PRESCRIPTION_MENU_OPTION]: 'selectedMenuOptions',
  [SET_CHIEF_COMPAINTS]: 'chiefComplaints',
  [SET_PAST_MEDICAL_HISTORY]: 'pastMedicalHistory',
  [SET_FAMILY_HISTORY]: 'familyHistory',
  [SET_MENSTRUAL_HISTORY]: 'menstrualHistory',
  [SET_LIFE_HISTORY]: 'lifestyleHistory',
  [SET_DIAGNOSIS]: 'diagnosis',
  [SET_REPORTS_EXAMINATION]: 'reportsExamination',
  [SET_MEDICATION]: 'medication',
  [UPDATE_DRUG_COLLAPSE_ARRAY]: 'drugCollapseArray',
  [SET_UPLOADED_FILES]: 'uploadedFiles',
  [SET_FOLLOW_UP]: 'followUpDate',
  [SET_SUGGESTED_INVESTIGATIONS]: 'suggestedInvestigations',
  [SET_INSTRUCTIONS_AND_NOTES]: 'instructionsAndNotes',
  [SET_DOCTOR_NOTES]: 'doctorNotes',
  [SET_VACCINE_CHART]: 'vaccineChart',
  [SET_VACCINE_CHART_NOTES]: 'vaccineChartNotes',
  [SET_PAGIANTION_LOADING]: 'paginationLoading',
  [SET_CHART_SETTINGS_MENU]: 'growthChartSettingMenu',
};

/** Actions that set a flag by whatever counts as true. */
const flags: Record<string, keyof PrescriptionState> = {
  [SET_PRESCRIPTION_FROM_MYPATIENTS]: 'isFromMyPatientsDetail',
  [SET_DRUG_DROPDOWN_DATA_LOADING]: 'drugDropdownDataLoading',
  [SET_ISTEMPLATE_UPDATED]: 'isTemplateUpdated',
  [SET_ISTEMPLATE_CHECKED]: 'isSaveTemplateChecked',
  [SET_IS_AUTO_SAVE]: 'isAutoSave',
};

/** What only women have is kept for nobody else. */
const fitting = (state: PrescriptionState): PrescriptionState =>
  state.isLMPVisible
    ? state
    : {
        ...state,
        menstrualHistory: initialPrescription.menstrualHistory,
        obstetricHistory: noObstetricHistory,
        vitals: withoutLmp(state.vitals),
      };

const without = <Item>(items: Item[], position: number) =>
  items.filter((_, index) => index !== position);

const described = <Item>(items: Item[], position: number, description: string) =>
  items.map((item, index) => (index === position ? { ...item, description } : item));

interface WithVitals {
  appointment_id: string | number;
  vitals: VitalsRecord;
  areVitalsUnknown: boolean;
}

/** Both editors' slices hear of vitals. Each takes only those of its own appointment. */
export function withVitals<State extends WithVitals>(state: State, action: Action): State {
  const { payload: vitals, params } = action;
  const isOfAnother = params && String(params.appointment_id) !== String(state.appointment_id);
  return isOfAnother ? state : { ...state, vitals, areVitalsUnknown: false };
}

export function prescriptionReducer(
  state: PrescriptionState = initialPrescription,
  action: Action,
): PrescriptionState {
  const next = reduce(state, action);
  return next.medication === state.medication ? next : withRowKeys(next, state.medication);
}

function reduce(state: PrescriptionState, action: Action): PrescriptionState {
  const { type, payload } = action;
  if (replaced[type]) return { ...state, [replaced[type]]: payload };
  if (flags[type]) return { ...state, [flags[type]]: Boolean(payload) };

  switch (type) {
    case RESET_PRESCRIPTION_REDUCER: {
      const { drugDropdownData, lastRowKey } = state;
      return { ...initialPrescription, drugDropdownData, lastRowKey };
    }
    case SET_PRESCRIPTION_APPOINTMENT_ID:
      return { ...state, appointment_id: String(payload ?? '') };
    case SET_PRESCRIPTION_DATA:
      return fitting({ ...state, ...payload });
    case SET_PRESCRIPTION_LMP:
      return fitting({ ...state, isLMPVisible: payload });

    case SET_RX_VITALS:
      return withVitals(state, action);
    case SET_OBSTETRIC_HISTORY:
      return { ...state, obstetricHistory: { ...state.obstetricHistory, ...payload } };
    case SET_OBSTETRIC_DETAILS:
      return { ...state, obstetricDetails: { ...state.obstetricDetails, ...payload } };
    case RESET_OBSTETRIC_DETAILS: {
      // The doctor's note is about more than the dates.
      const { note } = state.obstetricDetails;
      return { ...state, obstetricDetails: { ...getObstetricDetails(), note } };
    }

    case CREATE_DIAGNOSIS_ARRAY:
      return { ...state, diagnosis: [...state.diagnosis, payload] };
    case DELETE_ITEM_FROM_DIAGNOSIS_ARRAY: {
      const { dataToDeletediagnosis, deleteIndexdiagnosis } = payload;
      return { ...state, diagnosis: without(dataToDeletediagnosis, deleteIndexdiagnosis) };
    }
    case ON_CHANGE_TEXT_DIAGNOSIS_ARRAY: {
      const { indexDiag, fromDiag, descriptiontextDiag } = payload;
      if (fromDiag !== 'description') return state;
      return { ...state, diagnosis: described(state.diagnosis, indexDiag, descriptiontextDiag) };
    }
    case CREATE_REPORT_EXAM_ARRAY:
      return { ...state, reportsExamination: [...state.reportsExamination, payload] };
    case DELETE_ITEM_FROM_REPORT_EXAM_ARRAY:
      return { ...state, reportsExamination: without(payload.dataToDelete, payload.deleteIndex) };
    case ON_CHANGE_TEXT_REPORT_EXAM_ARRAY: {
      const { index, from, descriptiontext } = payload;
      if (from !== 'description') return state;
      const reportsExamination = described(state.reportsExamination, index, descriptiontext);
      return { ...state, reportsExamination };
    }

    case SET_MEDICATION_INDEX_VAL:
      return { ...state, medication: changeDrug(state.medication, payload) };
    case SET_DRUG_COLLAPSE_ARRAY:
      return { ...state, drugCollapseArray: [...state.drugCollapseArray, payload] };
    case SET_CUSTOM_SECTIONS:
      return { ...state, customSection: payload || [] };
    case SET_TEMPLATE_NAME:
      return { ...state, templateName: payload || '' };
    case PRESCRIPTION_LAST_SAVE:
      return { ...state, lastSaved: lastSavedText(payload) };

    case SET_SEARCH_LIST:
      return {
        ...state,
        searchList: [...(payload?.data ?? [])],
        totalCount: payload?.totalCount ?? 0,
        paginationLoading: payload?.paginationLoading ?? false,
      };
    case ADD_TO_SEARCH_LIST:
      return {
        ...state,
        searchList: [...state.searchList, ...payload.searchData],
        totalCount: payload.searchTotalCount ?? 0,
        paginationLoading: payload.isPaginationLoading ?? false,
      };
    case RESET_SEARCH_LIST:
      return { ...state, searchList: [], totalCount: 0, paginationLoading: false };
    case SET_INSTRUCTION_SEARCH_LIST:
      return {
        ...state,
        drugInstructionSearchList: [...payload.instructionSearchListdata],
        instructionSearchtotalCount: payload.instructionSearchtotalCount ?? 0,
        instructionSearchtotalpaginationLoading:
          payload.instructionSearchtotalpaginationLoading ?? false,
      };

    case SET_GROWTH_CHART_CSV_DATA:
      return { ...state, growthChart: { ...state.growthChart, ...payload } };
    case CREATE_CHART_SETTINGS_MENU:
      return { ...state, growthChartSettingMenu: growthChartToggles(payload) };
    case SET_HTML_OBJ: {
      const { footer = '', header = '', mainContent = '' } = payload ?? {};
      return { ...state, htmlPdfObj: { footer, header, mainContent } };
    }
    default:
      return state;
  }
}
