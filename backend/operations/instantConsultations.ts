/*
 * Lets a doctor offer a consultation by a link instead of a slot, and follows the patient from the
 * link to the paid visit. A link is stored first, without patient or appointment; the handlers
 * then read its steps and its appointment id to tell how far the patient has come. Payment is
 * judged by the appointment being among the records, not by the steps. Cancelling is refused once
 * the visit is paid, or while an unpaid order is still held.
 */
import { randomBytes } from 'node:crypto';
import { dropOrder, patientPrice, pendingAppointment } from '../booking/bookings';
import {
  type Id,
  type Operations,
  only,
  type Request,
  refuse,
  type Sender,
  text,
} from '../operation';
import { appointmentOf, clinicOf, doctorOf, reaches } from '../reach';
import type { InstantLink } from '../records';
import { appointmentRecord, fullName } from '../views';

type NewLink = Sender & { amount: string };

/** A consultation without a slot, which a doctor offers by a link. */
export const operations = {
  'POST user/get_instant_fees': only(['doctor', 'staff'], fees),
  'POST clinic/get-instant-fees': fees,

  'POST doctor/send-instant-link': (
    request: Request<NewLink & { phone_number: string; link_sharing_medium: string }>,
  ) => {
    const phone = text(request.body.phone_number);
    // Takes +91 and exactly ten digits, without spaces. The check comes before the link is made,
    // so a mistyped number leaves no link behind.
    if (!/^\+91\d{10}$/.test(phone)) refuse(400, 'Please enter a valid mobile number');
    const { doctor, link, address } = newLink(request);
    const message = `${fullName(doctor)} is now available online. Please visit the url ${address} to consult.`;
    request.practice.signIn.sendText(phone, message);
    return { instant_consult_id: link.id };
  },

  'POST doctor/send-instant-link-rev1': (request: Request<NewLink>) => {
    // Sends no message; the address goes back to the sender, who shares it.
    const { link, address } = newLink(request);
    return { instant_consult_id: link.id, share_link: address };
  },

  'POST doctor/instant_consultation_status': (
    request: Request<{ instant_consult_id: Id; is_cancelled?: boolean }>,
  ) => {
    // An unknown id ends here with 404, while a link that the caller may not see has already been
    // refused with 403 inside ownLink.
    const link = ownLink(request) ?? refuse(404, 'Instant consultation not found');
    // Only a true boolean cancels. Without it, or with the string 'true', the request just reports
    // the present state.
    if (request.body.is_cancelled !== true) return { is_cancelled: link.is_cancelled };
    if (isPaid(request, link)) refuse(409, 'The patient has paid for this consultation');
    const unpaid = pendingAppointment(request.records, link.appointment_id);
    // The money may be on its way.
    if (unpaid && unpaid.order.held_until > request.now) refuse(409, 'The patient is paying now');
    link.is_cancelled = true;
    // An order whose hold has run out may still be there, and it is dropped together with the
    // link.
    if (unpaid) dropOrder(request.records, unpaid.order, 'This consultation was cancelled');
    return { is_cancelled: true, message: 'The consultation was cancelled' };
  },

  /** The notice that tells a doctor of a waiting patient names the appointment instead of the link. */
  'POST patient/patient_consult_tracking': only(['doctor', 'staff', 'patient'], (request) => {
    const { records, body } = request;
    const link = ownLink(request);
    // Here the id is looked up as an appointment's, and the reply carries the appointment alone,
    // without the steps.
    if (!link) {
      const appointment = appointmentOf(request, body.instant_consult_id);
      return { data: { appointment_data: appointmentRecord(records, appointment) } };
    }
    const appointment = records.appointments.get(link.appointment_id);
    // That the patient's device says it has paid counts for nothing.
    const reached = isPaid(request, link) ? 4 : Math.min(3, link.steps_done);
    // Nothing is known of a visit before it is booked.
    const appointment_data: Partial<ReturnType<typeof appointmentRecord>> = appointment
      ? appointmentRecord(records, appointment)
      : {};
    // The steps add up: a link that has reached 2 shows 1, 1, 0, 0. A paid link shows four ones
    // even if fewer steps were recorded, and an unpaid one stops at 3.
    return {
      data: {
        created_at: link.generated_at,
        login_done: Number(reached >= 1),
        enter_details_done: Number(reached >= 2),
        payment_initiation_done: Number(reached >= 3),
        payment_complete: Number(reached >= 4),
        patient_id: link.patient_id,
        appointment_data,
      },
    };
  }),
} satisfies Operations;

/**
 * Accepts up to six digits with at most two decimals, so '500', '500.' and '.5' pass, while '',
 * '-5', '1,000' and '12.345' are refused. Zero passes, and the highest fee is 999999.99. The
 * caller picks the status of the refusal.
 */
function feeOf(typed: unknown, refusal: number): number {
  if (!/^(\d{1,6}(\.\d{0,2})?|\.\d{1,2})$/.test(text(typed))) {
    refuse(refusal, 'Please enter a valid consultation fee');
  }
  return Number(typed);
}

function fees(request: Request<Sender & { consultation_fees: string }>) {
  // Nothing of the doctor enters the price; the lookup stands here for the refusals it may make.
  doctorOf(request, request.body.doctor_id, request.body.clinic_id);
  const fee = feeOf(request.body.consultation_fees, 500);
  return { RequestData: { visible_to_patient: patientPrice(fee) } };
}

function newLink(request: Request<NewLink>) {
  const { records, now, origin, body } = request;
  const doctor = doctorOf(request, body.doctor_id, body.clinic_id);
  // The fee is checked while the new record is being put together, so a bad amount is refused
  // before anything is stored. The id is random because it goes into the address that patients
  // open.
  const link = records.instantLinks.add({
    id: randomBytes(8).toString('hex'),
    doctor_id: doctor.id,
    clinic_id: clinicOf(request)?.id ?? '',
    generated_at: now,
    secured_key: randomBytes(16).toString('hex'),
    fee: feeOf(body.amount, 400),
    patient_id: '',
    appointment_id: '',
    steps_done: 0,
    is_cancelled: false,
  });
  return {
    doctor,
    link,
    address: `${origin}/doctor/${doctor.short_url_slug}?meeting_id=${link.id}`,
  };
}

/**
 * Tells an unknown id from a forbidden one: the first gives undefined, so that callers may try
 * something else, the second refuses at once. A patient passes by being the one on the link, and
 * others pass if they reach its doctor and clinic.
 */
function ownLink({ records, body, caller }: Request): InstantLink | undefined {
  const link = records.instantLinks.get(text(body.instant_consult_id));
  if (!link) return undefined;
  const isPatients = caller.role === 'patient' && caller.id === link.patient_id;
  if (!isPatients && !reaches(records, caller, link)) {
    refuse(403, 'You do not have access to this consultation');
  }
  return link;
}

/** An appointment joins the others once its order is paid. */
const isPaid = ({ records }: Request, { appointment_id }: InstantLink): boolean =>
  records.appointments.get(appointment_id) !== undefined;
