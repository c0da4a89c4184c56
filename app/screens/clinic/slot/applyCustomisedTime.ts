import { CONSULTATION_TYPE } from '@/core/constants';
import { ask } from '@/core/requests/ask';
import { currentActing } from '@/core/session/currentActing';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { premiumSlot } from '@/services/clinic';
import { isCommon, withCustomisedSlot } from '../booking/procedures';
import { bookingInHand, currentBooking } from '../booking/state';
import type { CustomisedSlot, SelectedProcedure } from '../records';
import {
  ENABLE_SAVE_CONTINUE_BTTN,
  PREMIUM_APPOINTMENT_END_TIME,
  PREMIUM_APPOINTMENT_SLOT_ID,
  PREMIUM_APPOINTMENT_START_TIME,
  PREMIUM_APPOINTMENT_START_TIME_FULL,
  SET_PROCEDURE_TIMES,
  SET_SLOT_TIMES_SLOT_ID,
  SET_TIME_SLOTS,
} from '../slice';
import { slotOf, type TypedSpan, wireTime } from './customisedTime';
import { putProcedures } from './procedureSlots';
import type { Wanted } from './stepRules';

export interface CustomisedFor {
  wanted: Wanted;
  /** The day on show. */
  day: string;
  /** The procedure that gets the time, where the booking has cards. */
  card?: SelectedProcedure;
}

/** The customised times that this booking has already. */
function earlierTimes(card: SelectedProcedure | undefined) {
  const { timeSlots, latestDate, latestTimeSlot } = currentBooking();
  if (!card) return {};
  if (!isCommon(card)) return timeSlots;
  return latestDate ? { [latestDate]: [latestTimeSlot] } : {};
}

/** Has the backend make the slot, and books it into the slice. Nothing when it didn't. */
export async function applyCustomisedTime(
  { start, end }: TypedSpan,
  { wanted, day, card }: CustomisedFor,
): Promise<CustomisedSlot | undefined> {
  const booking = bookingInHand();
  const isProcedure = wanted.consultation_type === CONSULTATION_TYPE.PROCEDURE;
  const procedure_settings_id = isProcedure ? wanted.procedure_id : null;
  const body = {
    clinic_id: currentActing().clinicId ?? null,
    consultation_settings_id: isProcedure ? null : wanted.consultation_type,
    date: day,
    doctor_id: wanted.doctor_id,
    end_time: wireTime(end),
    procedure_settings_id,
    slots: earlierTimes(card),
    start_time: wireTime(start),
  };
  const answer = await ask(() => premiumSlot(body), {
    loader: 'busy',
    tone: palette.red2,
    accept: ({ statusCode, slot_id }) => Number(statusCode) === 200 && Boolean(slot_id),
  });
  if (!answer.ok || booking !== bookingInHand()) return undefined;

  const made: CustomisedSlot = {
    slot_id: answer.reply.slot_id,
    date: answer.reply.date ?? day,
    start_time: answer.reply.start_time ?? body.start_time,
    end_time: answer.reply.end_time ?? body.end_time,
  };
  const { slot_id, ...times } = made;
  put(SET_SLOT_TIMES_SLOT_ID, made);
  put(SET_TIME_SLOTS, { date: made.date, time: made.start_time, procedure_settings_id });
  put(PREMIUM_APPOINTMENT_START_TIME, [made.start_time]);
  put(PREMIUM_APPOINTMENT_END_TIME, [made.end_time]);
  put(PREMIUM_APPOINTMENT_SLOT_ID, slot_id);
  if (card) {
    const { resourceSelectedProcedureList } = currentBooking();
    put(SET_PROCEDURE_TIMES, { procedure_settings_id, ...times, isPremiumSlot: true });
    putProcedures(withCustomisedSlot(resourceSelectedProcedureList, card, slotOf(made)));
    if (!isCommon(card)) put(PREMIUM_APPOINTMENT_START_TIME_FULL, [body.start_time]);
  }
  const procedures = card ? currentBooking().resourceSelectedProcedureList : [];
  put(
    ENABLE_SAVE_CONTINUE_BTTN,
    procedures.every(({ slot }) => slot),
  );
  return made;
}
