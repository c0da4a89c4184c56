import type { UserRecord } from '@/core/session/userData';
import { isStaffUser } from '@/core/session/userData';
import { dateFormat } from '@/core/time/dates';
import type { ClinicModuleState } from '../slice';
import type { ReviewedAppointment } from './affected';
import { type EditedSchedule, endOf, startOf } from './delayTimes';

/** A consultation type or procedure that the doctor offers on the day. */
export interface ProcedureEntry {
  procedure_name: string;
  consultation_type: number;
  /** Of a procedure only. */
  procedure_id?: string;
}

/** Whose work is late, on which day, and who says so. */
export interface DelayContext {
  doctorId?: string;
  day: Date;
  clinic: Pick<ClinicModuleState, 'isMyClinic' | 'selectedClinic' | 'isAdminDoctor'>;
  user: UserRecord;
}

const inClinic = ({ clinic: { isMyClinic, selectedClinic } }: DelayContext) =>
  isMyClinic ? {} : { clinic_id: selectedClinic.clinic_id };

export const entriesBody = (context: DelayContext) => ({
  date_selected: dateFormat(context.day),
  doctor_id: context.doctorId,
  ...inClinic(context),
});

export const schedulesBody = (context: DelayContext, entry: ProcedureEntry) => ({
  consultation_type: entry.consultation_type,
  date: dateFormat(context.day),
  doctor_id: context.doctorId,
  ...(entry.procedure_id && { procedure_id: entry.procedure_id }),
  ...inClinic(context),
});

export const delayBody = ({ doctorId, day, user }: DelayContext, edited: EditedSchedule) => ({
  doctor_id: doctorId,
  date: dateFormat(day),
  schedule_id: edited.doctor_schedule_id,
  start_time: `${startOf(edited)}:00+05:30`,
  end_time: `${endOf(edited)}:00+05:30`,
  user_id: isStaffUser(user) ? user.staff_id : user.user_id,
  user_type: isStaffUser(user) ? '4' : '1',
  user_agent: 'app',
  status: '0',
});

export const confirmationBody = (
  context: DelayContext,
  delay_schedule_id: string,
  data: ReviewedAppointment[],
) => ({
  data,
  doctor_id: context.clinic.isAdminDoctor ? context.user.user_id : context.doctorId,
  delay_schedule_id,
  user_type: context.user.user_type,
  staff_id: isStaffUser(context.user) ? context.user.staff_id : null,
  ...inClinic(context),
});
