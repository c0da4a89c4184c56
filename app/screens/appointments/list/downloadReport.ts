import type { DayRange } from '@/components/pickers/period';
import { showSnackBar } from '@/core/notices/snackbar';
import { UserData } from '@/core/session/userData';
import { AppStore } from '@/core/store/store';
import {
  DEC_DOWNLOAD_COUNT_DASHBOARD,
  INC_DOWNLOAD_COUNT_DASHBOARD,
} from '@/core/store/uploadSlice';
import { palette } from '@/core/theme';
import { csvReportType, downloadCSV, listFailureText } from '@/services/reports';
import { reportBody } from './report';

const MESSAGE_MS = 200;

/** Saves the appointments of a period as a CSV file. The list stays usable meanwhile. */
export async function prepareDownloadCSVPayload(range: DayRange): Promise<void> {
  const { ClinicModuleReducer, DoctorApptReducer } = AppStore.getState();
  const body = reportBody(range, DoctorApptReducer, ClinicModuleReducer, UserData);
  AppStore.dispatch({ type: INC_DOWNLOAD_COUNT_DASHBOARD });
  const end = (message: string, color: string) => {
    AppStore.dispatch({ type: DEC_DOWNLOAD_COUNT_DASHBOARD });
    setTimeout(() => showSnackBar(message, color, true), MESSAGE_MS);
  };
  try {
    await downloadCSV(body, csvReportType.myAppointments);
    end('Appointment list downloaded successfully', palette.successColor);
  } catch (failure) {
    end(listFailureText(failure, 'Appointment list downloading failed'), palette.lightRed);
  }
}
