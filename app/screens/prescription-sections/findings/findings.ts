import {
  CREATE_DIAGNOSIS_ARRAY,
  CREATE_REPORT_EXAM_ARRAY,
  DELETE_ITEM_FROM_DIAGNOSIS_ARRAY,
  DELETE_ITEM_FROM_REPORT_EXAM_ARRAY,
  ON_CHANGE_TEXT_DIAGNOSIS_ARRAY,
  ON_CHANGE_TEXT_REPORT_EXAM_ARRAY,
  SET_DIAGNOSIS,
  SET_REPORTS_EXAMINATION,
} from '@/screens/prescription/slice';
import type { FindingItem } from '@/screens/prescription/types';

export const finding = (title = '', description = ''): FindingItem => ({
  title,
  description,
  value: { label: title, title, value: title },
});

/** All in which the two cards differ. Positions count from 0. */
export const findingKinds = {
  diagnosis: {
    header: 'Diagnosis',
    section: 'Diagnosis',
    list: 'diagnosis',
    /** One item, for a screen reader. */
    noun: 'Diagnosis',
    headingStart: 'Diagnosis  ',
    name: 'Diagnosis',
    from: 'diagnosisView',
    searchPath: 'diagnosis_terms',
    placeholder: 'Write your diagnosis here',
    maxLength: 250,
    add: CREATE_DIAGNOSIS_ARRAY,
    replace: SET_DIAGNOSIS,
    remove: DELETE_ITEM_FROM_DIAGNOSIS_ARRAY,
    removal: (items: FindingItem[], position: number) => ({
      dataToDeletediagnosis: items,
      val: items[position],
      deleteIndexdiagnosis: position,
    }),
    describe: ON_CHANGE_TEXT_DIAGNOSIS_ARRAY,
    description: (text: string, position: number) => ({
      descriptiontextDiag: text,
      indexDiag: position,
      fromDiag: 'description',
    }),
  },
  examination: {
    header: 'Reports Examination',
    section: 'PatientExamination',
    list: 'reportsExamination',
    noun: 'Examination',
    headingStart: '',
    name: 'ReportsExamination',
    from: 'reportExam',
    searchPath: 'examination_terms',
    placeholder: 'Findings',
    maxLength: 500,
    add: CREATE_REPORT_EXAM_ARRAY,
    replace: SET_REPORTS_EXAMINATION,
    remove: DELETE_ITEM_FROM_REPORT_EXAM_ARRAY,
    removal: (items: FindingItem[], position: number) => ({
      dataToDelete: items,
      val: items[position],
      deleteIndex: position,
    }),
    describe: ON_CHANGE_TEXT_REPORT_EXAM_ARRAY,
    description: (text: string, position: number) => ({
      descriptiontext: text,
      index: position,
      from: 'description',
    }),
  },
} as const;

export type FindingKind = keyof typeof findingKinds;
