import { getConsultationType, getConsultationTypeIndex } from '@/core/records/consultationLabels';
import type { Acting } from '@/core/session/acting';
import { camalize } from '@/core/text';
import { indiaTime } from '@/core/time/india';
import { month_names_full } from '@/core/time/times';
import type { RescheduleParams } from '../params';

/** What the requests and the question of a move say. */

const isGiven = (value: unknown) => String(value ?? '').trim() !== '';

/**
 * The clinic whose slots are meant; none for the doctor's own practice. A doctor can be shown a visit of
 * another place than the chosen one.
 */
export function clinicOf({ appointment, isDoctor }: RescheduleParams, acting: Acting) {
  const isUnknown = isDoctor && appointment.clinic_id === undefined;
  return (isUnknown ? acting.clinicId : appointment.clinic_id) || undefined;
}

export function dayBody(params: RescheduleParams, acting: Acting, date: string) {
  const { isDoctor, appointment, consultation_type, procedure_id } = params;
  const clinic_id = clinicOf(params, acting);
  return {
    consultation_type: isGiven(consultation_type)
      ? consultation_type
      : getConsultationTypeIndex(appointment),
    date,
    doctor_id: params.doctorId,
    user_type: isDoctor ? acting.userType : 'patient',
    ...(isGiven(procedure_id) && { procedure_id }),
    ...(clinic_id ? { clinic_id } : {}),
  };
}

export function practiceFields(params: RescheduleParams, acting: Acting) {
  const clinic_id = clinicOf(params, acting);
  return {
    doctor_id: acting.actsForOthers ? params.doctorId : acting.userId,
    ...(acting.staffId && { staff_id: acting.staffId }),
    ...(clinic_id && { clinic_id }),
  };
}

/** The pieces of the question; `type` and `when` are stressed. */
export function questionOf(params: RescheduleParams, day: string, startTime: string) {
  const { appointment, isDoctor } = params;
  const { day: date, month } = indiaTime(day);
  const name = camalize(isDoctor ? params.patientName : params.doctorName);
  const type = isDoctor
    ? appointment.consult?.procedure_name?.split('(')[0]
    : getConsultationType(appointment);
  return {
    type: type ?? '',
    between: ` appointment with ${name}  will be rescheduled to `,
    when: `${date} ${month_names_full[month]} at ${startTime}`,
  };
}
