import { reportLostSlot } from '@/components/slots/lostSlots';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { yearFirst } from '@/core/time/dates';
import { updatePatientDetails } from '@/services/booking';
import { bookPhysicalApptAddDetails, inclinicPatientAdd, resourceBooking } from '@/services/clinic';
import { hasUsedOrder, newOrderId, placeAnew } from '../booking/placing';
import type { ReviewParams } from '../params';
import type { PhysicalConsultPatientDetails as Patient } from '../records';
import type { PhysicalConsultState } from '../slice';
import {
  type BookingContext,
  type InClinicBookingPayload,
  inClinicBookingPayload,
  KNOWN_PATIENT,
  refusalText,
} from './bookingRequest';
import { isNewPatient } from './patientRecord';

/** The number alone: the rest of a new patient travels with the booking. */
async function addNewPatientApi({ phone_number }: Patient): Promise<string | undefined> {
  const answer = await ask(() => inclinicPatientAdd({ phone_no: `+91${phone_number}` }), {
    accept: ({ statusCode, patient_id }) => Number(statusCode) === 200 && Boolean(patient_id),
    fallback: 'The patient could not be registered',
  });
  return answer.ok ? answer.reply.patient_id : undefined;
}

async function hitUpdatePatientDetails(patient: Patient, doctorId: string | undefined) {
  const body = {
    user_id: doctorId,
    user_type: UserData.user_type,
    patient_account_id: patient.patient_account_id,
    patient_id: patient.patient_id,
    patient_dob: yearFirst(patient.dob ?? ''),
    patient_gender: patient.patient_gender,
    patient_name: patient.name,
  };
  const answer = await ask(() => updatePatientDetails(body), {
    fallback: "The patient's details could not be saved",
  });
  return answer.ok ? patient.patient_id : undefined;
}

async function bookApptPhysicalConsultation(body: InClinicBookingPayload, isResource?: boolean) {
  const send = () =>
    isResource ? resourceBooking(body) : bookPhysicalApptAddDetails(body, Boolean(body.clinic_id));
  const { ok, reply, message } = await ask(() => placeAnew(body, send), { say: false });
  if (ok && reply.appointment_id) return reply;
  if (reply && Number(reply.statusCode) !== KNOWN_PATIENT) reportLostSlot();
  showSnackBar(reply ? refusalText(ok ? {} : reply) : message, palette.lightRed);
  return undefined;
}

/** Saves the patient and books. Gives what the review opens with, or says what failed. */
export async function placeBooking(
  booking: PhysicalConsultState,
  context: BookingContext,
  isWanted: () => boolean,
): Promise<ReviewParams | undefined> {
  const { doctorId, isResource, isOnlineConsultation, isFromDoctorAccount } = context.params;
  const patient = booking.patientDetails;
  const patientId = isNewPatient(patient)
    ? await addNewPatientApi(patient)
    : await hitUpdatePatientDetails(patient, doctorId);
  // Whoever has gone back meanwhile would not hear of the booking, and it would take the slot.
  if (!patientId || !isWanted()) return undefined;
  const orderId = isResource && hasUsedOrder() ? await newOrderId() : context.params.orderId;
  if (isResource && !orderId) return undefined;
  const params = { ...context.params, orderId };
  const body = inClinicBookingPayload(booking, patientId, { ...context, params });
  const booked = await bookApptPhysicalConsultation(body, isResource);
  if (!booked) return undefined;
  return {
    doctorId,
    orderId: booked.order_id ?? orderId,
    isResource,
    isOnlineConsultation,
    appointment_id: String(booked.appointment_id),
    appointment_type: booking.consultation_book_method,
    age: body.age,
    isFromDoctorAccount,
  };
}
