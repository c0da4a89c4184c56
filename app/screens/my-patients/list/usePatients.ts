import { showSnackBar } from '@/core/notices/snackbar';
import { usePages } from '@/core/requests/usePages';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { type MyPatientRecord, parseMyPatientsAppointmentObj } from '@/services/parsers';
import { clinicMyPatientsList, patientAppointments } from '@/services/patients';
import { needToAddFiveThirty } from './cardTexts';
import type { MyPatientsFilters } from './listFilters';
import { type ListContext, lacksDoctors, listQuery } from './listQuery';

const NO_PATIENTS = 400;

function readPatient(raw: Partial<MyPatientRecord>): MyPatientRecord {
  const row = parseMyPatientsAppointmentObj(raw);
  const day = row.appointment_date_time || row.appointment_date;
  return { ...row, start_time: needToAddFiveThirty(row.start_time, day) };
}

/** The patients of those for whom the user acts, page by page. */
export function usePatients(clinic: ListContext, filters: MyPatientsFilters, search: string) {
  const query = listQuery(clinic, UserData, filters, { search });
  const { isMyClinic, isStaff } = clinic;
  const isAsked = !lacksDoctors(clinic);
  const pages = usePages<MyPatientRecord>([query, isMyClinic], {
    when: isAsked,
    idOf: (row) => row.patient_account_id || row.patient_appointment_id,
    load: async (page_no, need) => {
      const reply = await need(
        (cancelToken) => {
          const body = { ...query, page_no, cancelToken };
          return isMyClinic ? patientAppointments(body, isStaff) : clinicMyPatientsList(body);
        },
        { none: [NO_PATIENTS] },
      );
      return { rows: reply ? reply.result.map(readPatient) : [] };
    },
    onFailed: ({ message }) => showSnackBar(message, palette.red),
  });
  return isAsked ? pages : { ...pages, face: 'ready' as const };
}
