import type { UserRecord } from '@/core/session/userData';
import { isStaffUser } from '@/core/session/userData';
import { getDateObjFromDateString, getDDMMYYY } from '@/core/time/dates';
import { getTime } from '@/core/time/times';
import type { ClinicModuleState } from '@/screens/dashboard/slice';
import type { KnownAppointment } from '../knownAppointment';

type Clinic = Pick<
  ClinicModuleState,
  'isAdminDoctor' | 'isConsultant' | 'isMyClinic' | 'selectedClinic'
>;

/** Whose appointment is moved: those who run a clinic act for its doctors. */
export const movedDoctorId = (
  appointment: KnownAppointment,
  user: UserRecord,
  { isAdminDoctor }: Clinic,
) => (isStaffUser(user) || isAdminDoctor ? appointment.doctor_id : user.user_id);

const actsForClinic = (user: UserRecord, clinic: Clinic): boolean =>
  clinic.isAdminDoctor || clinic.isConsultant || (isStaffUser(user) && !clinic.isMyClinic);

/** The appointment's own clinic, none for the own practice; the chosen one where it names no place. */
const clinicOf = ({ clinic_id }: KnownAppointment, user: UserRecord, clinic: Clinic) => {
  const chosen = actsForClinic(user, clinic) ? clinic.selectedClinic.clinic_id : undefined;
  return (clinic_id === undefined ? chosen : clinic_id) || undefined;
};

/** Asks for the next free slot, or with `isConfirmed` takes it. */
export function autoRescheduleBody(
  appointment: KnownAppointment,
  user: UserRecord,
  clinic: Clinic,
  isConfirmed: boolean,
) {
  const clinic_id = clinicOf(appointment, user, clinic);
  return {
    appointment_id: appointment.id || appointment.appointment_id,
    appointment_date: appointment.appointment_date,
    doctor_id: movedDoctorId(appointment, user, clinic),
    ...(user.staff_id && { staff_id: user.staff_id }),
    ...(isConfirmed && { is_confirm: true }),
    ...(clinic_id && { clinic_id }),
  };
}

/** What the slot-picking screen is opened with. */
export const slotScreenParams = (
  appointment: KnownAppointment,
  user: UserRecord,
  clinic: Clinic,
) => ({
  doctorId: movedDoctorId(appointment, user, clinic),
  isDoctor: true,
  patientName: appointment.patient_name,
  appointment,
  consultation_type: appointment.appointment_consultation_type ?? appointment.consultation_type_id,
  procedure_id: appointment.procedure_id,
});

/** The next free slot, as the reply names it. */
interface ProposedSlot {
  statusCode?: number;
  date?: string;
  time?: string;
}

/** "09:30 AM on 5 Mar 2026?", the end of a question. */
export function proposalText({ date, time }: ProposedSlot): string {
  const day = getDateObjFromDateString(String(date ?? '').split(' ')[0]);
  return `${getTime(time)} on ${getDDMMYYY(day)}?`;
}

/** "5 Mar, 2026, 09:30 AM - 09:45 AM" */
export function presentSlotText(appointment: KnownAppointment): string {
  const day = getDateObjFromDateString(appointment.appointment_date);
  const [date, month, year] = getDDMMYYY(day).split(' ');
  const start = appointment.appointment_start_time || appointment.start_time;
  const end = appointment.appointment_end_time || appointment.end_time;
  return `${date} ${month}, ${year}, ${getTime(start)} - ${getTime(end)}`;
}
