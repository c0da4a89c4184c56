import { orderOf, pendingAppointment } from '../booking/bookings';
import { utcText } from '../dates';
import { type Operations, only, type Request, refuse, text } from '../operation';
import { appointmentOf } from '../reach';
import { loginId } from '../records';
import { appointmentRecord } from '../views';

const LONG_AGO = '2000-01-01 00:00:00';

/** Those who come by a link: the third participant of a consultation, and instant patients. */
export const operations = {
  'POST public/receiver-OTP-generation': (request) => {
    const phone = text(request.body.receiver_phone_no);
    const receiver = invitations(request, phone)[0]?.receiver;
    if (!receiver) refuse(404, 'This number was not invited to a consultation');
    request.practice.signIn.sendCode(loginId('receiver', phone), phone);
    return { receiver_id: receiver.id };
  },

  'POST auth/receiver-OTP-validation': (request) => {
    const { body, practice } = request;
    const phone = text(body.receiver_phone_no);
    const wanted = invitations(request, phone).find(({ id }) => id === text(body.appointment_id));
    if (!wanted?.receiver) refuse(404, 'This number was not invited to this consultation');
    practice.signIn.checkCode(loginId('receiver', phone), body.OTP);
    const { id, name } = wanted.receiver;
    const caller = { role: 'receiver', id, name, appointment_id: wanted.id } as const;
    const authorization_token = practice.signIn.openSession(caller);
    return {
      user: {
        user_id: id,
        user_type: 'receiver',
        user_name: phone,
        full_name: name,
        authorization_token,
      },
    };
  },

  'POST patient/get_appointment_by_id': only(['patient', 'receiver'], (request) => {
    const { records, body } = request;
    const isPending = pendingAppointment(records, body.appointment_id) !== undefined;
    const appointment = isPending ? orderOf(request).appointment : appointmentOf(request);
    return { data: [appointmentRecord(records, appointment)] };
  }),

  'POST public/instant_consult_status': ({ body, records }) => {
    const link = records.instantLinks.get(text(body.meeting_id));
    if (!link) return { data: [] };
    const { generated_at, secured_key, clinic_id } = link;
    const isOver = link.is_cancelled || records.appointments.get(link.appointment_id);
    // A link is judged by its age alone.
    const link_generated_at = utcText(isOver ? LONG_AGO : generated_at);
    return { data: [{ link_generated_at, secured_key, clinic_id }] };
  },
} satisfies Operations;

const invitations = ({ records }: Request, phone: string) =>
  records.appointments.where(({ receiver }) => receiver?.phone_no === phone);
