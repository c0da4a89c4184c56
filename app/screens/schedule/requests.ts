import type { Call } from '@/core/requests/ask';
import type { Acting } from '@/core/session/acting';
import { daysInMonth } from '@/core/time/india';
import { twoDigits } from '@/core/time/times';
import type { Body } from '@/services/operation';
import type { ServiceReply } from '@/services/request';

/** How the requests of the schedule screens name the doctor, the clinic and the user. */

/** Whose schedule, and where. A read says no more. */
export const placeOf = ({ doctorId, clinicId }: Acting) => ({
  doctor_id: doctorId,
  ...(clinicId ? { clinic_id: clinicId } : {}),
});

export const staffOf = ({ staffId }: Acting) => (staffId ? { staff_id: staffId } : {});

/** Of settings, procedures and ranges. */
export const principalOf = (who: Acting) => ({
  'authorizer-principal-id': { agent: 'app', user_id: who.userId, user_type: who.userTypeCode },
  user_type: who.userTypeCode,
  ...staffOf(who),
  ...placeOf(who),
});

/** Of vacations and single slots. */
export const userOf = (who: Acting) => ({
  user_id: who.userId,
  user_type: who.userTypeCode,
  ...staffOf(who),
  ...placeOf(who),
});

/** The call of an operation that has a path for clinics: a body that names one takes it. */
export const sending =
  <Sent extends Body, Reply extends ServiceReply>(
    operation: (body?: Sent, inClinic?: boolean) => Promise<Reply>,
    body: NoInfer<Sent>,
  ): Call<Reply> =>
  () =>
    operation(body, Boolean((body.data ?? body).clinic_id));

/** The month of a day, as the backend wants it: its first day has no leading zero. */
export function monthSpan(day: string) {
  const [year, month] = day.split('-').map(Number);
  const prefix = `${year}-${twoDigits(month)}`;
  return { start_date: `${prefix}-1`, end_date: `${prefix}-${daysInMonth(year, month - 1)}` };
}
