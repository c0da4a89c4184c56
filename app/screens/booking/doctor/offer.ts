import {
  CONSULTATION_TYPE,
  CONSULTATION_TYPE_LIST,
  CONSULTATION_TYPE_PATIENT_ORDER,
} from '@/core/constants';
import { getFeesWithServiceTax, rupees } from '@/core/money';
import type { BookingTimeSlot } from '@/core/time/slots';
import { readSlotTime } from '@/core/time/times';
import type { getAllClinicListByDoctorId } from '@/services/booking';
import type { ReplyOf } from '@/services/request';
import type {
  BookingClinicEntry,
  ConsultationTypeEntry,
  DoctorBookingProfile,
  PastCheckupAppointment,
} from '../records';

/** What a doctor offers a patient: where, which consultations, and at what price. */

const {
  PROCEDURE,
  TELECONSULT_REGULAR,
  TELECONSULT_FOLLOWUP,
  INCLINIC_REGULAR,
  INCLINIC_FOLLOWUP,
} = CONSULTATION_TYPE;

export interface OfferedEntry extends ConsultationTypeEntry {
  consultation_type: number;
  label: string;
}

const sortIndex = ({ consultation_type }: OfferedEntry) =>
  CONSULTATION_TYPE_PATIENT_ORDER.indexOf(String(consultation_type));

const byLabel = (one: OfferedEntry, other: OfferedEntry) => one.label.localeCompare(other.label);

/** The consultation types in the patient's order, then the procedures by name. */
export function offeredEntries(profile: DoctorBookingProfile): OfferedEntry[] {
  const types = (profile.regular_followup_list ?? []).map((entry) => {
    const consultation_type = Number(entry.consultation_type);
    return { ...entry, consultation_type, label: CONSULTATION_TYPE_LIST[consultation_type] ?? '' };
  });
  const procedures = (profile.procedure_list ?? []).map((entry) => ({
    ...entry,
    consultation_type: PROCEDURE,
    label: entry.procedure_name ?? '',
  }));
  return [
    ...types.sort((one, other) => sortIndex(one) - sortIndex(other)),
    ...procedures.sort(byLabel),
  ];
}

export const indexOfType = (entries: OfferedEntry[], type: number): number =>
  entries.findIndex(({ consultation_type }) => consultation_type === type);

/** The follow-up of a past appointment; one without a price where the doctor lists none. */
export function followUpOf(past: PastCheckupAppointment, entries: OfferedEntry[]): OfferedEntry {
  const type = past.appointment_type === 'in-clinic' ? INCLINIC_FOLLOWUP : TELECONSULT_FOLLOWUP;
  const blank = { consultation_type: type, label: CONSULTATION_TYPE_LIST[type], fees: '' };
  return entries[indexOfType(entries, type)] ?? blank;
}

export const isBookableOnline = ({ online_payment_enabled }: OfferedEntry): boolean =>
  String(online_payment_enabled).toLowerCase() !== 'false';

export const isFollowUp = ({ consultation_type }: OfferedEntry): boolean =>
  consultation_type === TELECONSULT_FOLLOWUP || consultation_type === INCLINIC_FOLLOWUP;

/** How the later screens name what is booked. */
export function handOverTexts(entry: OfferedEntry) {
  const type = entry.consultation_type;
  const isRegular = type === TELECONSULT_REGULAR || type === INCLINIC_REGULAR;
  const isOnline = type === TELECONSULT_REGULAR || type === TELECONSULT_FOLLOWUP;
  const standard = isFollowUp(entry) ? 'Follow-up' : isRegular && 'Regular';
  return {
    consultationType: isOnline ? 'Online' : 'In-Clinic',
    procedureName: standard || entry.procedure_name,
  };
}

export function getFeesShownToPatient(entry: OfferedEntry): string {
  if (Number(entry.discount_percentage) > 0) return rupees(entry.discounted_amount || 0);
  const amount =
    entry.consultation_type === PROCEDURE
      ? getFeesWithServiceTax(entry.fees)
      : entry.fees_visible_to_patient;
  if (amount) return rupees(amount);
  return entry.fees === '0.0' ? rupees(0) : ' _';
}

/** The full fee, which is struck out, and the badge; nothing without a discount. */
export function discountOf({ discount_percentage, fees }: OfferedEntry) {
  if (!(Number(discount_percentage) > 0)) return undefined;
  return { fullFee: rupees(getFeesWithServiceTax(fees)), badge: `${discount_percentage}% off` };
}

export function getConsultationDuration(slots: BookingTimeSlot[] | undefined): string {
  const [first] = slots ?? [];
  if (!first) return '-';
  const [start, end] = [first.start_time, first.end_time].map(readSlotTime);
  const minutes = (end.hours - start.hours) * 60 + end.minutes - start.minutes;
  // The last slot of a day may end at midnight.
  return `${minutes < 0 ? minutes + 24 * 60 : minutes} Mins`;
}

/** The doctor's clinics, and the own practice last. */
export function clinicsOf(reply: ReplyOf<typeof getAllClinicListByDoctorId>): BookingClinicEntry[] {
  const own = reply.personal_clinic_details;
  return [
    ...(reply.clinc_list ?? []),
    {
      clinic_id: '',
      clinic_name: own?.doctor_clinic_name || 'My Clinic',
      clinic_address: own?.doctor_clinic_address,
    },
  ];
}

export function clinicOfPast(past: PastCheckupAppointment): BookingClinicEntry | undefined {
  const { clinic_id, clinic_name, clinic_address, clinic_city, clinic_locality } = past;
  if (!clinic_id && !clinic_name) return undefined;
  const place = { clinic_address, clinic_city, clinic_locality };
  return { clinic_id: clinic_id ?? '', clinic_name: clinic_name ?? '', ...place };
}

/** A request names the clinic only when it isn't the doctor's own practice. */
export const clinicField = (clinic: BookingClinicEntry | undefined) =>
  clinic?.clinic_id ? { clinic_id: clinic.clinic_id } : {};
