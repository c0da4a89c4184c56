import { AppointmentStatus } from './cardModel/status';
import type { AppointmentCardModel } from './cardModel/types';

/** A choice from a list of options; index 0 is always the default. */
export interface FilterChoice {
  index: number;
  value: string | number;
  doctor_name?: string;
}

const paymentMethods = ['cash', 'online', 'partial'] as const;

export const noCounts = {
  all: 0,
  confirmed: 0,
  completed: 0,
  'checked in': 0,
  'in progress': 0,
  cancelled: 0,
  'no show': 0,
  cash: 0,
  online: 0,
  partial: 0,
};

export type AppointmentCounts = typeof noCounts;

type Cards = AppointmentCardModel[];

/** The consultation types behind the three categories of the list. */
const categories: Record<number, ((code: number) => boolean) | undefined> = {
  0: (code) => code > 2,
  1: (code) => code === 0 || code === 1,
  2: (code) => code === 2,
};

/** Regular and follow-up, as codes of the category in view. */
const typeCodes: Record<number, number[] | undefined> = { 0: [5, 6], 1: [0, 1] };

const queueStatuses = ['confirmed', 'checked in', 'in progress'];

function ofType(cards: Cards, category: number, { index, value }: FilterChoice): Cards {
  if (index === 0 || category === 2) return cards;
  if (index > 2) {
    const name = String(value).toLowerCase();
    return cards.filter((card) => card.procedure_name?.toLowerCase() === name);
  }
  const code = typeCodes[category]?.[index - 1];
  return cards.filter((card) => card.appointment_consultation_type === code);
}

/** Names in the locale's order, forward (1) or backward (-1); patients without one come last. */
const byName = (direction: 1 | -1) => (one: AppointmentCardModel, other: AppointmentCardModel) =>
  Number(!one.patient_name) - Number(!other.patient_name) ||
  direction * (one.patient_name ?? '').localeCompare(other.patient_name ?? '');

function sorted(cards: Cards, { index }: FilterChoice): Cards {
  if (index === 1) return [...cards].reverse();
  if (index === 2) return [...cards].sort(byName(1));
  if (index === 3) return [...cards].sort(byName(-1));
  return cards;
}

const prescriptionStates: Record<number, string[] | undefined> = {
  1: ['shared'],
  2: ['edited', 'created'],
  3: [''],
};

function withPrescription(cards: Cards, { index }: FilterChoice): Cards {
  if (index === 0) return cards;
  const states = prescriptionStates[index] ?? [];
  return cards.filter((card) => states.includes((card.prescription_status ?? '').toLowerCase()));
}

/** The ids of the doctors chosen for the queue. */
export function queueDoctorIds(choice: FilterChoice | FilterChoice[]): string[] {
  if (Array.isArray(choice)) return choice.map(({ value }) => String(value));
  return typeof choice?.value === 'string' && choice.value ? [choice.value] : [];
}

/** Who is still to be seen, in the order of the queue. */
function queue(cards: Cards, doctorIds: string[]): Cards {
  const place = ({ rank }: AppointmentCardModel) => rank ?? Number.MAX_SAFE_INTEGER;
  return cards
    .filter(
      (card) =>
        doctorIds.includes(String(card.doctor_id)) &&
        queueStatuses.includes(card.appointment_status),
    )
    .sort((one, other) => place(one) - place(other));
}

/** How many cards there are for each word. */
function countEach<Word extends string>(
  words: readonly Word[],
  cards: Cards,
  fits: (card: AppointmentCardModel, word: Word) => boolean,
) {
  return Object.fromEntries(
    words.map((word) => [word, cards.filter((card) => fits(card, word)).length]),
  ) as Record<Word, number>;
}

const hasStatus = (card: AppointmentCardModel, status: string) =>
  card.appointment_status === status;

/** An appointment paid in part counts for its method and as a partial one. */
const isPaidBy = (card: AppointmentCardModel, method: string) =>
  card.appointment_payment_method.includes(method);

/** The appointments that pass the filters, and the counts for the header's chips. */
export function filterMyList(
  cards: Cards,
  withCounts: boolean,
  category: number,
  status: string,
  payment: string,
  doctor: FilterChoice,
  type: FilterChoice,
  sort: FilterChoice,
  prescription: FilterChoice,
  queueDoctors: FilterChoice | FilterChoice[],
  isQueue: boolean,
  queueStatus: string,
  queuePayment: string,
): { list: Cards; apptCount: Partial<AppointmentCounts> } {
  const isInCategory = categories[category] ?? (() => false);
  let list = cards.filter((card) => isInCategory(card.appointment_consultation_type));
  if (isQueue) {
    list = queue(list, queueDoctorIds(queueDoctors));
  } else {
    if (doctor.index !== 0) {
      list = list.filter((card) => String(card.doctor_id) === String(doctor.value));
    }
    list = withPrescription(sorted(ofType(list, category, type), sort), prescription);
  }

  const counts = withCounts
    ? { all: list.length, ...countEach(Object.values(AppointmentStatus), list, hasStatus) }
    : {};
  const wantedStatus = isQueue ? queueStatus : status;
  if (wantedStatus !== 'all') {
    list = list.filter((card) => hasStatus(card, wantedStatus));
  }
  const apptCount = { ...counts, ...countEach(paymentMethods, list, isPaidBy) };
  const wantedPayment = isQueue ? queuePayment : payment;
  if (wantedPayment !== 'all') {
    list = list.filter((card) => isPaidBy(card, wantedPayment));
  }
  return { list, apptCount };
}
