import type { UserRecord } from '@/core/session/userData';
import { parseBoolean } from '@/core/text';
import { MenuOptionsConsultationCard as menu } from './cardModel/menuOptions';
import type { AppointmentCardModel } from './cardModel/types';

/** What the card's requests say, and what it shows of the patient. */

const UHID_LINE = 20;

/** Who acts on which appointment: the part that all requests of a card share. */
export function baseBody<Id>(user: UserRecord, isStaff: boolean, appointmentId: Id) {
  return {
    user_id: isStaff ? user.staff_id : user.user_id,
    appointment_id: appointmentId,
    user_type: user.user_type,
  };
}

export function receiptBody(
  card: AppointmentCardModel,
  user: UserRecord,
  isStaff: boolean,
  isShared: boolean,
) {
  return {
    ...baseBody(user, isStaff, card.appointment_id),
    doctor_id: card.doctor_id || user.user_id,
    ...(!isShared && { is_shared: 'False' }),
    ...(isStaff && { staff_id: user.staff_id }),
  };
}

export function noShowBody(card: AppointmentCardModel, user: UserRecord, isStaff: boolean) {
  return {
    doctor_id: isStaff ? card.doctor_id : user.user_id,
    appointment_id: card.appointment_id,
    ...(isStaff && { staff_id: user.staff_id }),
  };
}

/** A prescription can be changed while the consultation runs, and until its time is over. */
export function mayEditPrescription(card: AppointmentCardModel, now: Date): boolean {
  const end = card.prescriptionEditAllowedTime;
  return card.appointment_status === 'in progress' || (end !== undefined && end > now);
}

/** The number as the user may see it, with a blank after the country code. */
export function phoneNumber(card: AppointmentCardModel): string {
  const number = parseBoolean(card.masking) ? card.masked_patient_number : card.patient_phone_no;
  return (number ?? '').replace('+91', '+91 ');
}

/** A long UHID goes on in further lines. */
export function uhidText(uhid: string | undefined): string {
  const lines: string[] = [];
  for (let start = 0; start < (uhid ?? '').length; start += UHID_LINE) {
    lines.push(uhid!.slice(start, start + UHID_LINE));
  }
  return `UHID: ${lines.join(`\n${' '.repeat(12)}`)}`;
}

const prescriptionActions: string[] = [
  menu.CreateRx.name,
  menu.EditRx.name,
  menu.UploadRx.name,
  menu.ManageRx.name,
];

/** Until when an action of the button row can be used; nothing for one without a limit. */
export function timeLimit(action: string, card: AppointmentCardModel): string | undefined {
  if (prescriptionActions.includes(action)) return card.prescriptionEditEndTime;
  return action === menu.EditReciept.name ? card.receiptEditEndTime : undefined;
}

/** What the follow-up screen is told. A reminder that was never set is the word "none". */
export function followUpParams(
  card: AppointmentCardModel,
  reminder: Record<string, string> | undefined,
) {
  const date = reminder?.FollowUp_Date ?? '';
  const day = reminder?.Appointment_Date || card.appointment_date;
  const time = reminder?.Appointment_Time || card.appointment_start_time?.slice(0, 8);
  return {
    patientName: reminder?.Patient_Name || card.patient_name,
    patientPhoneNumber: parseBoolean(card.masking)
      ? card.masked_patient_number
      : card.Mobile_Number || card.patient_phone_no,
    appointmentDateandTime: `${day}T${time}`,
    followUpDate: date.toLowerCase() === 'none' ? '' : date,
    appointment_id: card.appointment_id,
  };
}
