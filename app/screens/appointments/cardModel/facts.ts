import { hasId, isSameId } from '@/core/records/ids';
import { parseBoolean } from '@/core/text';
import { isInClinic } from './labels';
import type { CardContext, DayAppointment } from './types';

/** What the menu of an appointment depends on. */
export interface CardFacts {
  code: number;
  inClinic: boolean;
  isResource: boolean;
  paidOnline: boolean;
  isOwnDoctor: boolean;
  isStaff: boolean;
  invoiceRaised: boolean;
  receiptFinalized: boolean;
  prescriptionMade: boolean;
  prescriptionShared: boolean;
  vitalsExist: boolean;
  hasFollowUp: boolean;
  /** The doctor has a patient who is checked in now. */
  patientIsWaiting: boolean;
  /** A doctor who may write this appointment's prescription in the selected clinic. */
  mayPrescribe: boolean;
  mayAddBooking: boolean;
}

const sameText = (text: string | undefined, word: string) => text?.toLowerCase() === word;

export function cardFacts(record: DayAppointment, context: CardContext): CardFacts {
  const { user, clinic, isMyClinic, isConsultant, checkedInDoctors } = context;
  const isStaff = sameText(user.user_type, 'staff');
  const isDoctor = sameText(user.user_type, 'doctor');
  const isAdministrator = clinic?.doctor_role_name === 'Administrator';
  const inClinic = isInClinic(record);
  const prescription = record.prescription_status?.toLowerCase();
  const wasSent =
    parseBoolean(record.manual_rx_notification_sent) ||
    parseBoolean(record.prescription_notification_sent);
  return {
    code: record.appointment_consultation_type,
    inClinic,
    isResource: (record.account_type ?? 0) > 0,
    paidOnline: record.appointment_payment_method === 'online',
    isOwnDoctor: !record.doctor_id || isSameId(record.doctor_id, user.user_id),
    isStaff,
    invoiceRaised: Boolean(record.appointment_journey_time?.invoice_raised?.invoice_raised_time),
    receiptFinalized: parseBoolean(record.receipt_finalized),
    prescriptionMade:
      wasSent ||
      (isDoctor &&
        (prescription === 'shared' || prescription === 'created' || prescription === 'edited')),
    prescriptionShared: wasSent || prescription === 'shared',
    vitalsExist: parseBoolean(record.vitals_exists),
    hasFollowUp: Boolean(record.follow_up_date),
    patientIsWaiting: hasId(checkedInDoctors ?? [], record.doctor_id),
    mayPrescribe:
      Boolean(isConsultant || isMyClinic) ||
      !clinic?.clinic_id ||
      clinic.doctor_role_name === 'consultant' ||
      isSameId(record.doctor_id, user.user_id),
    mayAddBooking:
      inClinic &&
      Boolean(clinic?.clinic_id) &&
      clinic?.is_clinic_and_lab === 'True' &&
      (isStaff || (isDoctor && isAdministrator)),
  };
}
