import { isWalkIn } from '@/components/slots/slotGrid';
import { CONSULTATION_TYPE } from '@/core/constants';
import { parseBoolean } from '@/core/text';
import type { ChosenSlot, ResourceAppointmentDetail, SelectedProcedure } from '../records';

/** The procedures of a resource or same-day booking, each with a slot of its own. */

type Procedures = readonly SelectedProcedure[];

const { INCLINIC_REGULAR, INCLINIC_FOLLOWUP, PROCEDURE } = CONSULTATION_TYPE;

export const isCommon = ({ common_procedure }: SelectedProcedure): boolean =>
  parseBoolean(common_procedure);

export const isConsultation = ({ id }: SelectedProcedure): boolean =>
  id === INCLINIC_REGULAR || id === INCLINIC_FOLLOWUP;

export const typeOf = (procedure: SelectedProcedure): number =>
  isConsultation(procedure) ? Number(procedure.id) : PROCEDURE;

/** The card itself, and for a common procedure the other common ones of its resource. */
export const sharesTime = (card: SelectedProcedure) => (other: SelectedProcedure) =>
  isCommon(card) && isCommon(other) ? card.doctor_id === other.doctor_id : card.id === other.id;

/** Gives a listed slot to a card and those that share its time, and says which slots that frees. */
export function pickSlot(procedures: Procedures, card: SelectedProcedure, slot: ChosenSlot) {
  const isMeant = sharesTime(card);
  const former = procedures.filter(isMeant).flatMap((each) => each.slot?.id ?? []);
  const given = procedures.map((each) => (isMeant(each) ? { ...each, slot } : each));
  const isFree = (id: ChosenSlot['id']) => !given.some((each) => each.slot?.id === id);
  return { procedures: given, released: [...new Set(former)].filter(isFree) };
}

export const withCustomisedSlot = (
  procedures: Procedures,
  card: SelectedProcedure,
  slot: ChosenSlot,
) => procedures.map((each) => (sharesTime(card)(each) ? { ...each, slot } : each));

export const withRefusedSlot = (procedures: Procedures, refused: ChosenSlot) =>
  procedures.map((each) =>
    each.slot === refused ? { ...each, slot: { ...refused, notValidSlot: true } } : each,
  );

/** Ticks or unticks one. The common procedures of a resource have the slot of the first of them. */
export function toggleProcedure(chosen: Procedures, pressed: SelectedProcedure) {
  const others = chosen.filter(({ id }) => id !== pressed.id);
  const procedures = others.length < chosen.length ? others : [...chosen, pressed];
  return procedures.map((each) =>
    isCommon(each) ? { ...each, slot: procedures.find(sharesTime(each))?.slot } : each,
  );
}

const wholeNumber = (id: string | number) => (/^(0|[1-9]\d*)$/.test(String(id)) ? Number(id) : NaN);

/** One entry a slot: numbered slots first, in rising order, then the others as they came. */
export function appointmentDetails(procedures: Procedures): ResourceAppointmentDetail[] {
  const entries = new Map<string, ResourceAppointmentDetail>();
  for (const procedure of procedures) {
    const { id, doctor_id, slot } = procedure;
    if (!slot) continue;
    const entry = entries.get(String(slot.id)) ?? {
      appointment_slot_id: slot.id,
      appointment_date: slot.selectedDate,
      doctor_id,
      is_walkin: isWalkIn(slot),
      common_procedure: isCommon(procedure),
      procedure_ids: [],
      start_time: slot.premiumTimes?.start_time ?? null,
      end_time: slot.premiumTimes?.end_time ?? null,
      is_premium_slot: slot.isPremiumSlot === true,
    };
    entries.set(String(slot.id), { ...entry, procedure_ids: [...entry.procedure_ids, id] });
  }
  const numberOf = (entry: ResourceAppointmentDetail) => wholeNumber(entry.appointment_slot_id);
  const all = [...entries.values()];
  return [
    ...all.filter((entry) => numberOf(entry) >= 0).sort((a, b) => numberOf(a) - numberOf(b)),
    ...all.filter((entry) => Number.isNaN(numberOf(entry))),
  ];
}
