import { CONSULTATION_TYPE } from '@/core/constants';
import { isOk } from '@/core/requests/ask';
import { useLoaded } from '@/core/requests/useLoaded';
import { practiceDay } from '@/core/time/india';
import { fetchConsultationTiming, patientFollowUpSlots } from '@/services/booking';
import { askForDay, type DaySlots, readDay } from '../daySlots';
import { patientFields } from './followUpRules';
import { clinicField, isBookableOnline } from './offer';
import type { FollowUp } from './useFollowUp';
import type { Offer } from './useOffer';

export interface BookingDay extends DaySlots {
  /** The last day of a follow-up. */
  validTill?: string;
  /** No follow-up can be had, on this day or later; with the backend's reason, if it gave one. */
  refusal?: { message?: string };
}

/** The slots of the chosen clinic, consultation and day. Another `turn` asks for them again. */
export function useDaySlots(offer: Offer, followUp: FollowUp, date: string, turn: number) {
  const { entry, clinic, profile } = offer;
  const patient = followUp.isOn ? followUp.selectedPatient : undefined;
  const body = {
    user_type: 'patient',
    consultation_type: String(entry?.consultation_type),
    date,
    doctor_id: profile.doctor.doctor_id,
    ...clinicField(clinic),
    ...(entry?.consultation_type === CONSULTATION_TYPE.PROCEDURE && { procedure_id: entry.id }),
    ...(patient && patientFields(patient)),
  };
  const isWanted = entry !== undefined && isBookableOnline(entry);

  return useLoaded(
    [body, turn],
    async (need): Promise<BookingDay> => {
      const askForSlots = patient ? patientFollowUpSlots : fetchConsultationTiming;
      const answers = await askForDay(need, body, askForSlots);
      const day = readDay(answers, date, 'booking', new Date());
      if (!patient) return day;
      const { reply } = answers;
      if (isOk(reply) && reply.follow_up_possible !== false) {
        return {
          ...day,
          validTill: reply.follow_up_end_date && practiceDay(reply.follow_up_end_date),
        };
      }
      return day.nextAvailableSlotDate ? day : { ...day, refusal: { message: reply.message } };
    },
    { when: isWanted && (!followUp.isOn || patient !== undefined) },
  );
}
