import { isOk } from '@/core/requests/ask';
import type { Need } from '@/core/requests/load';
import { currentActing } from '@/core/session/currentActing';
import { UserData } from '@/core/session/userData';
import {
  bookPhysicalApptAddDetails,
  getInClinicConsultationDetails,
  resourceBooking,
  resourceUpdateConsultation,
  sendSMSInclinic,
  updateInClinicConsultationDetails,
} from '@/services/clinic';
import { placeAnew } from '../booking/placing';
import { principalOf } from '../booking/principal';
import type { ReviewParams } from '../params';
import type { InClinicConsultationDetails } from '../records';
import { amount, hasAmounts, isOnlineAppointment, type Terms } from './bill';

/** By which every request of the review names its booking. */
export interface Booked {
  appointment_id: string;
  order_id: string | undefined;
}

/** A same-day booking has no patient step: it is placed here. */
export async function bookSameDay(
  need: Need,
  { payload, isResource }: ReviewParams,
): Promise<Booked> {
  const send = () =>
    isResource ? resourceBooking(payload) : bookPhysicalApptAddDetails(payload, true);
  const reply = await need(() => placeAnew(payload ?? {}, send), {
    accept: (each) => isOk(each) && Boolean(each.appointment_id),
  });
  return {
    appointment_id: String(reply.appointment_id),
    order_id: (isResource && reply.order_id) || '',
  };
}

export async function getAppointmentDetails(
  need: Need,
  { appointment_id, order_id }: Booked,
  { fromPresentDayBooking }: ReviewParams,
): Promise<InClinicConsultationDetails> {
  const { clinicId: clinic_id } = currentActing();
  const body = {
    appointment_id,
    clinic_id,
    order_id: order_id || undefined,
    ...(fromPresentDayBooking && { payment_method: 'cash' }),
  };
  const bill = (await need(() =>
    getInClinicConsultationDetails(body, Boolean(clinic_id)),
  )) as InClinicConsultationDetails;
  if (!hasAmounts(bill)) throw new Error('A bill without amounts');
  return bill;
}

export const termsBody = (booked: Booked, { discount, partial, method }: Terms) => ({
  ...booked,
  discount: amount(discount),
  partial_amount: partial,
  payment_method: method,
});

export function updateConsultation(booked: Booked, terms: Terms, params: ReviewParams) {
  const actor = currentActing();
  const body = {
    ...termsBody(booked, terms),
    clinic_id: actor.clinicId,
    staff_id: actor.staffId ?? '',
    age: params.age ?? '',
    'authorizer-principal-id': principalOf(actor),
  };
  return params.isResource
    ? resourceUpdateConsultation(body)
    : updateInClinicConsultationDetails(body, actor.inClinic);
}

export function sendSms({ appointment_id }: Booked, mobile: string, params: ReviewParams) {
  const { staffId, clinicId, inClinic } = currentActing();
  const body = {
    appointment_id,
    consultation_method: isOnlineAppointment(params) ? 'online' : 'inclinic',
    phone_no: `+91${mobile}`,
    user_id: staffId ?? params.doctorId ?? UserData.user_id,
    user_type: String(UserData.user_type),
    clinic_id: clinicId,
  };
  return sendSMSInclinic(body, inClinic);
}
