import { useIsFocused } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { ask, saysNone } from '@/core/requests/ask';
import { usePages } from '@/core/requests/usePages';
import { UserData } from '@/core/session/userData';
import { useAppSelector } from '@/core/store/hooks';
import { addFiveThirty } from '@/core/time/times';
import {
  type AppointmentCardModel,
  type DayAppointment,
  parseDataForResp,
} from '@/screens/appointments/cardModel';
import { useProcedures } from '@/screens/appointments/useProcedures';
import { doctorAppointmentsV1, getcheckedinstatus } from '@/services/appointments';
import { doctorAppointments } from '@/services/patients';
import type { ReplyWith } from '@/services/request';
import { defaultFilterType, procedureTable } from '../historyFilters';
import type { PatientDetailParams } from '../params';
import { historyQuery, practiceQuery } from './detailQueries';

type HistoryReply = ReplyWith<{
  data?: DayAppointment[];
  total_rows_count?: number;
  /** Some refusals give their reason here. */
  response?: string;
}>;

const withReason = (reply: HistoryReply): HistoryReply => ({
  ...reply,
  message: reply.message || reply.response,
});

function inIndiaTime({ start_time, appointment_date }: DayAppointment) {
  const isUtc = start_time && !start_time.includes('+05:30');
  return isUtc ? addFiveThirty(`${appointment_date} ${start_time}`) : start_time;
}

/** A patient's appointments as cards, page by page, with their filters. */
export function useHistory(params: PatientDetailParams) {
  const clinic = useAppSelector((state) => state.ClinicModuleReducer);
  const [filters, setFilters] = useState(defaultFilterType);
  const practice = practiceQuery(clinic, UserData);
  const query = historyQuery(params, filters, clinic, UserData);
  /** Doctors with a patient checked in, whose cards offer more. None: they are to be asked for. */
  const checkedIn = useRef<string[]>(undefined);
  const { patient } = params;
  const isNeverBooked =
    patient?.appointment_date === '' && patient.upcoming_appointment_date === '';

  const toCard = (row: DayAppointment, doctors: string[]): AppointmentCardModel => ({
    ...parseDataForResp({ ...row }, false, doctors, clinic.selectedClinic),
    // In a clinic a patient sees several doctors; the list names only the last.
    doctor_name: row.doctor_name || (params.doctorName ?? ''),
    start_time: inIndiaTime(row),
  });

  const pages = usePages<AppointmentCardModel>([query], {
    idOf: (card) => card.appointment_id ?? card.id ?? '',
    load: async (page_no, need) => {
      const known = checkedIn.current;
      const fetchPage = known ? doctorAppointments : doctorAppointmentsV1;
      const body = { ...query, page_no, appointment_date: new Date().toISOString().slice(0, 10) };
      const [doctors, reply] = await Promise.all([
        known ??
          ask(() => getcheckedinstatus(practice), { say: false }).then(
            ({ ok, reply }): string[] => (ok && reply.checked_in_appt_doctor_ids) || [],
          ),
        need((cancelToken) => fetchPage({ ...body, cancelToken }).then(withReason), {
          // The backend refuses the history of somebody who has none.
          none: (reply) => isNeverBooked && saysNone(reply),
        }),
      ]);
      checkedIn.current = doctors;
      const rows: DayAppointment[] = reply?.data ?? [];
      return {
        rows: rows.map((row) => toCard(row, doctors)),
        total: Number(reply?.total_rows_count ?? 0),
      };
    },
  });

  const procedures = useProcedures(
    useIsFocused(),
    clinic.selectedDoctors.map(({ doctor_id }) => doctor_id),
    clinic.isAdminDoctor || clinic.isStaff,
  );

  return {
    pages,
    procedures: procedureTable(procedures),
    filters,
    filterBy: setFilters,
    refresh: () => {
      checkedIn.current = undefined;
      void pages.reload();
    },
  };
}

export type History = ReturnType<typeof useHistory>;
