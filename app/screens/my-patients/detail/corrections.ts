import type { UserRecord } from '@/core/session/userData';
import { isStaffUser } from '@/core/session/userData';
import type { PatientDetailParams } from '../params';
import type { PatientAccountDetails } from '../records';
import { patientOf } from './detailQueries';

export type Correction = Partial<
  Pick<PatientAccountDetails, 'patient_name' | 'formatted_uhid' | 'patient_dob'>
>;

type DetailsReply = Partial<PatientAccountDetails> & { statusCode?: number };

export const readDetails = (reply: DetailsReply): PatientAccountDetails => ({
  patient_name: reply.patient_name ?? '',
  patient_phone: reply.patient_phone ?? '',
  patient_gender: reply.patient_gender ?? '',
  email: reply.email ?? '',
  patient_address: reply.patient_address ?? '',
  patient_dob: reply.patient_dob ?? '',
  formatted_uhid: reply.formatted_uhid ?? '',
  upcoming_appointment: reply.upcoming_appointment || {},
});

/** The backend takes the whole record: the stored one, with nothing but the correction changed. */
export function correctionBody(
  stored: PatientAccountDetails,
  correction: Correction,
  params: PatientDetailParams,
  user: UserRecord,
) {
  const record = { ...stored, ...correction };
  return {
    patient_account_id: patientOf(params).patient_account_id,
    patient_id: params.patient?.patient_id,
    patient_name: record.patient_name,
    patient_dob: record.patient_dob,
    patient_email: record.email,
    patient_gender: record.patient_gender,
    formatted_uhid: record.formatted_uhid,
    user_id: isStaffUser(user) ? user.staff_id : user.user_id,
    user_type: user.user_type,
  };
}
