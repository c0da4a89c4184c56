import type { Action } from './action';

export const INC_FILES_COUNT = 'INC_FILES_COUNT';
export const DEC_FILES_COUNT = 'DEC_FILES_COUNT';
export const INC_DOWNLOAD_COUNT = 'INC_DOWNLOAD_COUNT';
export const DEC_DOWNLOAD_COUNT = 'DEC_DOWNLOAD_COUNT';
export const INC_DOWNLOAD_COUNT_DASHBOARD = 'INC_DOWNLOAD_COUNT_DASHBOARD';
export const DEC_DOWNLOAD_COUNT_DASHBOARD = 'DEC_DOWNLOAD_COUNT_DASHBOARD';
export const INC_DOWNLOAD_COUNT_TRANSACTION = 'INC_DOWNLOAD_COUNT_TRANSACTION';
export const DEC_DOWNLOAD_COUNT_TRANSACTION = 'DEC_DOWNLOAD_COUNT_TRANSACTION';
export const INC_DOWNLOAD_COUNT_MY_PATIENT = 'INC_DOWNLOAD_COUNT_MY_PATIENT';
export const DEC_DOWNLOAD_COUNT_MY_PATIENT = 'DEC_DOWNLOAD_COUNT_MY_PATIENT';

const initialState = {
  /** Files being uploaded. */
  count: 0,
  /** Reports being downloaded, from any screen. */
  downloadCount: 0,
  downloadCountDashboard: 0,
  downloadCountTransaction: 0,
  downloadCountMyPatient: 0,
};

export type UploadState = typeof initialState;

const steps: Record<string, [step: 1 | -1, ...fields: (keyof UploadState)[]]> = {
  [INC_FILES_COUNT]: [1, 'count'],
  [DEC_FILES_COUNT]: [-1, 'count'],
  [INC_DOWNLOAD_COUNT]: [1, 'downloadCount'],
  [DEC_DOWNLOAD_COUNT]: [-1, 'downloadCount'],
  [INC_DOWNLOAD_COUNT_DASHBOARD]: [1, 'downloadCount', 'downloadCountDashboard'],
  [DEC_DOWNLOAD_COUNT_DASHBOARD]: [-1, 'downloadCount', 'downloadCountDashboard'],
  [INC_DOWNLOAD_COUNT_TRANSACTION]: [1, 'downloadCount', 'downloadCountTransaction'],
  [DEC_DOWNLOAD_COUNT_TRANSACTION]: [-1, 'downloadCount', 'downloadCountTransaction'],
  [INC_DOWNLOAD_COUNT_MY_PATIENT]: [1, 'downloadCount', 'downloadCountMyPatient'],
  [DEC_DOWNLOAD_COUNT_MY_PATIENT]: [-1, 'downloadCount', 'downloadCountMyPatient'],
};

export function UploadFileReducer(state: UploadState = initialState, action: Action): UploadState {
  const change = steps[action.type];
  if (!change) return state;
  const [step, ...fields] = change;
  const next = { ...state };
  for (const field of fields) next[field] += step;
  return next;
}
