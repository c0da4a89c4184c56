import { isWalkIn } from '@/components/slots/slotGrid';
import { CONSULTATION_TYPE, CONSULTATION_TYPE_LIST } from '@/core/constants';
import { type DateValue, daysBetween, practiceDay, toMoment } from '@/core/time/india';
import { getDateFromSlotTime } from '@/core/time/slots';
import { hasUsedOrder } from '../booking/placing';
import { appointmentDetails, isConsultation, typeOf } from '../booking/procedures';
import type { PatientStepParams, SlotStepParams } from '../params';
import type { AddBookingPayload, ConsultationEntry, SelectedProcedure } from '../records';
import type { PhysicalConsultState } from '../slice';
import { hasBegun } from './customisedTime';

export type Mode = 'online' | 'resource' | 'same-day' | 'in-clinic';

export function modeOf(params: SlotStepParams): Mode {
  if (params.isOnlineConsultation) return 'online';
  if (params.orderId) return 'resource';
  return params.fromPresentDayBooking ? 'same-day' : 'in-clinic';
}

/** Whether several procedures are booked, each on a card of its own. */
export const hasCards = (mode: Mode): boolean => mode === 'resource' || mode === 'same-day';

/** The order for which the backend holds the picked slots; none where it holds nothing. */
export function holdingOrder(params: SlotStepParams): string | undefined {
  if (params.orderId) return hasUsedOrder() ? undefined : params.orderId;
  const isLaboratory = params.selectedBookingOption?.booking === 'Resource';
  return isLaboratory ? params.presentDayaddBookingOrderId : undefined;
}

const { TELECONSULT_REGULAR, TELECONSULT_FOLLOWUP, INSTANT, INCLINIC_REGULAR, INCLINIC_FOLLOWUP } =
  CONSULTATION_TYPE;

const entryOf = (consultation_type: number): ConsultationEntry => ({
  label: CONSULTATION_TYPE_LIST[consultation_type],
  consultation_type,
});

export const onlineEntries = [TELECONSULT_REGULAR, TELECONSULT_FOLLOWUP].map(entryOf);
export const inClinicEntries = [INCLINIC_REGULAR, INCLINIC_FOLLOWUP].map(entryOf);

/** An account's card books the home's day, unless that is over; every other way in books today. */
export function openingDay(params: SlotStepParams, homeDate: DateValue, now: DateValue): string {
  const followsHome = params.isFromDoctorAccount && daysBetween(now, homeDate) > 0;
  return practiceDay(followsHome ? homeDate : now);
}

/** Whose time is wanted, and for what. */
export interface Wanted {
  doctor_id: string | undefined;
  consultation_type: number;
  procedure_id: string | number | undefined;
  /** What is held for it can be chosen. */
  order_id?: string;
}

export const wantedByEntry = (entry: ConsultationEntry, doctor_id: string | undefined): Wanted => ({
  doctor_id,
  consultation_type: entry.consultation_type,
  procedure_id: entry.id,
});

export const wantedByCard = (card: SelectedProcedure, params: SlotStepParams): Wanted => ({
  doctor_id: card.doctor_id ?? params.selectedResource?.doctor_id ?? params.doctorId,
  consultation_type: typeOf(card),
  procedure_id: card.id,
  order_id: holdingOrder(params),
});

/** The desk enters a visit of this morning too, but nobody can begin a call at a time that is over. */
export const canBeBooked = (
  { consultation_type }: Wanted,
  start_time: string,
  day: string,
  now: DateValue,
): boolean => consultation_type > INSTANT || getDateFromSlotTime(start_time, day) > toMoment(now);

/** A customised time counts until its minute is over; a listed one until its day is, if its hold wasn't refused. */
export function hasValidSlot({ slot }: SelectedProcedure, now: DateValue): boolean {
  if (!slot || slot.notValidSlot || daysBetween(now, slot.selectedDate) < 0) return false;
  return !slot.premiumTimes || !hasBegun(slot.selectedDate, slot.premiumTimes.start_time, now);
}

export function mayContinue(mode: Mode, booking: PhysicalConsultState, now: DateValue): boolean {
  const procedures = booking.resourceSelectedProcedureList;
  return hasCards(mode)
    ? procedures.length > 0 && procedures.every((each) => hasValidSlot(each, now))
    : booking.enableSaveContinueBttn || booking.selectedSlot.id !== undefined;
}

export function patientStepParams(
  params: SlotStepParams,
  booking: PhysicalConsultState,
  { doctorId, homeDate }: { doctorId: string | undefined; homeDate: DateValue },
): PatientStepParams {
  const entry: ConsultationEntry | undefined =
    booking.allConsultations[booking.selectedConsultIndex];
  return {
    doctorId,
    isResource: modeOf(params) === 'resource',
    orderId: params.orderId,
    isOnlineConsultation: params.isOnlineConsultation,
    isFromDoctorAccount: params.isFromDoctorAccount,
    is_premium_slot: booking.enableSaveContinueBttn,
    procedure_settings_id: entry?.id ?? null,
    consultation_settings_id: entry?.id ? null : entry?.consultation_type,
    premium_start_time: booking.premiumApptStartTime.at(-1),
    premium_end_time: booking.premiumApptEndTime.at(-1),
    premium_slot_id: booking.premiumApptSlotId,
    selectedDashboardDate: practiceDay(homeDate),
  };
}

interface SameDayContext {
  clinicId: string | undefined;
  userId: string | undefined;
  today: string;
}

export function addBookingPayload(
  params: SlotStepParams,
  procedures: readonly SelectedProcedure[],
  { clinicId, userId, today }: SameDayContext,
): AddBookingPayload {
  const [first] = procedures;
  const slot = procedures.findLast((each) => each.slot?.isPremiumSlot)?.slot ?? first.slot;
  const shared: AddBookingPayload = {
    add_booking: true,
    doctor_id: params.selectedResource?.doctor_id ?? params.doctorId,
    order_id: params.presentDayaddBookingOrderId,
    appointment_date: today,
    appointment_slot_id: slot?.id,
    clinic_id: clinicId,
    consultation_book_method: 'in-clinic',
    is_accept_terms: true,
    is_follow_up: false,
    is_walkin: isWalkIn(slot ?? {}),
    patient_account_id: params.patient_account_id,
    patient_id: params.patientId,
    registration_type: 0,
    is_premium_slot: slot?.isPremiumSlot === true,
    ...slot?.premiumTimes,
  };
  if (params.selectedBookingOption?.booking === 'Resource') {
    return {
      ...shared,
      'authorizer-principal-id': { user_type: '1', user_id: userId, agent: 'app' },
      appointment_details: appointmentDetails(procedures),
    };
  }
  return {
    ...shared,
    procedure_settings_id: isConsultation(first) ? null : first.id,
    consultation_settings_id: isConsultation(first) ? first.id : null,
  };
}
