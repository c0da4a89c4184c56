import type { AppointmentCardModel } from './types';

type Fields = Record<string, unknown>;

function isEqual(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false;
  if (one instanceof Date) return other instanceof Date && one.getTime() === other.getTime();
  // Walked without lists of their keys: a day has a thousand cards of seventy fields.
  let surplus = 0;
  for (const key in one) {
    if (!isEqual((one as Fields)[key], (other as Fields)[key])) return false;
    surplus++;
  }
  for (const _ in other) surplus--;
  return surplus === 0;
}

/** The new cards, each replaced by its old object when it says the same: only changes are redrawn. */
export function keepUnchanged(
  old: AppointmentCardModel[],
  cards: AppointmentCardModel[],
): AppointmentCardModel[] {
  const known = new Map(old.map((card) => [card.appointment_id, card]));
  return cards.map((card) => {
    const before = known.get(card.appointment_id);
    return before && isEqual(before, card) ? before : card;
  });
}
