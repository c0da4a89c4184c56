import {
  SET_CHIEF_COMPAINTS,
  SET_FAMILY_HISTORY,
  SET_LIFE_HISTORY,
  SET_MENSTRUAL_HISTORY,
  SET_PAST_MEDICAL_HISTORY,
} from '@/screens/prescription/slice';

/** By the list of the prescription that each writes. Its suggestions are `savePath` and "_rev". */
export const historyFields = {
  chiefComplaints: {
    label: 'Chief Complaints',
    name: 'ChiefComplaints',
    searchPath: 'medical_terms',
    savePath: 'chief_complaints',
    action: SET_CHIEF_COMPAINTS,
  },
  pastMedicalHistory: {
    label: 'Past Medical History',
    name: 'MedicalHistory',
    searchPath: 'past_medical_history',
    savePath: 'past_medical_history',
    action: SET_PAST_MEDICAL_HISTORY,
  },
  familyHistory: {
    label: 'Family History',
    name: 'FamilyHistory',
    searchPath: 'family_history',
    savePath: 'family_history',
    action: SET_FAMILY_HISTORY,
  },
  menstrualHistory: {
    label: 'Menstrual History',
    name: 'MenstrualHistory',
    searchPath: 'menstrual_terms',
    savePath: 'menstrual_history',
    action: SET_MENSTRUAL_HISTORY,
  },
  lifestyleHistory: {
    label: 'Lifestyle History',
    name: 'LifestyleHistory',
    searchPath: 'lifestyle_terms',
    savePath: 'lifestyle_history',
    action: SET_LIFE_HISTORY,
  },
} as const;

export type HistoryList = keyof typeof historyFields;
