import { showSnackBar } from '@/core/notices/snackbar';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import {
  DEC_DOWNLOAD_COUNT_MY_PATIENT,
  INC_DOWNLOAD_COUNT_MY_PATIENT,
} from '@/core/store/uploadSlice';
import { palette } from '@/core/theme';
import { csvReportType, downloadCSV } from '@/services/reports';
import type { MyPatientsFilters } from './listFilters';
import { listQuery } from './listQuery';

/** Saves the whole register as a CSV file, one at a time. The list stays usable meanwhile. */
export async function downloadMyPatientsList(filters: MyPatientsFilters): Promise<void> {
  const { ClinicModuleReducer, UploadFileReducer } = AppStore.getState();
  if (UploadFileReducer.downloadCountMyPatient > 0) return;
  const body = listQuery(ClinicModuleReducer, UserData, filters, { isReport: true });
  AppStore.dispatch({ type: INC_DOWNLOAD_COUNT_MY_PATIENT });
  try {
    await downloadCSV(body, csvReportType.myPatients);
    showSnackBar('Patient list downloaded succesfully', palette.successColor, true);
  } catch {
    showSnackBar('Patient list downloading failed', palette.red, true);
  }
  AppStore.dispatch({ type: DEC_DOWNLOAD_COUNT_MY_PATIENT });
}
