import { CONSULTATION_TYPE } from '@/core/constants';
import type { CardFacts } from './facts';
import { type CardAction, MenuOptionsConsultationCard as menu } from './menuOptions';

export type DayClass = 'today' | 'future' | 'yesterday' | 'older';

/** The appointment's day, in days from today; one that can't be read counts as long past. */
export function dayClass(daysFromToday: number): DayClass {
  if (daysFromToday === 0) return 'today';
  if (daysFromToday > 0) return 'future';
  return daysFromToday === -1 ? 'yesterday' : 'older';
}

interface Windows {
  isPresEditAllowed: boolean;
  isReceiptEditAllowed: boolean;
}

/** One place in a menu: an action, or the actions that the appointment's facts give there. */
type Entry = CardAction | ((facts: CardFacts, windows: Windows) => readonly CardAction[]);

const none: readonly CardAction[] = [];
const when = (condition: boolean, action: CardAction) => (condition ? [action] : none);

export function getPrescriptionAction(facts: CardFacts, isEditable: boolean) {
  const { isResource, isStaff, prescriptionMade, mayPrescribe } = facts;
  if (isResource) return none;
  if (!isEditable) return when(prescriptionMade, menu.ViewRx);
  if (isStaff) return [prescriptionMade ? menu.ManageRx : menu.UploadRx];
  return when(mayPrescribe, prescriptionMade ? menu.EditRx : menu.CreateRx);
}

const openReceipt = [menu.EditReciept, menu.ViewReceipt, menu.ShareReceipt];
const finishedReceipt = [menu.ViewReceipt, menu.ShareReceipt];

export function getReceiptOptions(facts: CardFacts, isWindowOpen: boolean) {
  if (facts.inClinic && isWindowOpen)
    return facts.invoiceRaised ? openReceipt : [menu.RaiseInvoice];
  return !facts.inClinic || facts.receiptFinalized ? finishedReceipt : none;
}

export function getVitalsOption(facts: CardFacts, isViewOnly: boolean) {
  if (facts.isResource) return none;
  if (facts.prescriptionShared || isViewOnly) return [menu.ViewVitals];
  return [facts.vitalsExist ? menu.EditVitals : menu.AddVitals];
}

const prescription: Entry = (facts) => getPrescriptionAction(facts, true);
const prescriptionInTime: Entry = (facts, windows) =>
  getPrescriptionAction(facts, windows.isPresEditAllowed);
const receipt: Entry = (facts) => getReceiptOptions(facts, true);
const receiptInTime: Entry = (facts, windows) =>
  getReceiptOptions(facts, windows.isReceiptEditAllowed);
const vitals: Entry = (facts) => getVitalsOption(facts, false);
const vitalsToView: Entry = (facts) => getVitalsOption(facts, true);
const getAddBookingOption: Entry = (facts) => when(facts.mayAddBooking, menu.AddBooking);
const joinCall: Entry = (facts) => when(facts.isOwnDoctor && !facts.isStaff, menu.JoinCall);
const education: Entry = (facts) =>
  when(facts.isOwnDoctor && !facts.isStaff, menu.PatientEducation);
const scheduleFollowUp: Entry = (facts) =>
  when(facts.inClinic && !facts.isResource, menu.ScheduleFollowUp);
const unlessInstant =
  (action: CardAction): Entry =>
  (facts) =>
    when(facts.code !== CONSULTATION_TYPE.INSTANT, action);

const base: Entry[] = [menu.ViewDetails, menu.ViewDocuments];

/** The base of past days also offers the receipt of a billed visit once the day is long over. */
const olderBase: Entry[] = [
  ...base,
  (facts) => (facts.inClinic && facts.invoiceRaised ? finishedReceipt : none),
];

/** Menus of a status, where online consultations may have one of their own. */
type Menus = Record<string, Entry[] | { inClinic: Entry[]; online: Entry[] } | undefined>;

const today: Menus = {
  completed: [
    prescription,
    receipt,
    vitalsToView,
    scheduleFollowUp,
    education,
    getAddBookingOption,
    ...base,
  ],
  confirmed: {
    inClinic: [
      menu.MarkCheckIn,
      menu.MarkNoShow,
      receipt,
      vitals,
      menu.Reschedule,
      menu.Cancel,
      getAddBookingOption,
      ...base,
    ],
    online: [
      joinCall,
      receipt,
      vitals,
      unlessInstant(menu.Reschedule),
      unlessInstant(menu.Cancel),
      ...base,
    ],
  },
  'checked in': [
    menu.StartIcon,
    receipt,
    vitals,
    menu.Cancel,
    menu.MarkNoShow,
    getAddBookingOption,
    ...base,
  ],
  'in progress': {
    inClinic: [
      menu.EndIcon,
      (facts) => when(facts.patientIsWaiting, menu.Callnext),
      prescription,
      receipt,
      vitals,
      (facts) => when(!facts.hasFollowUp && !facts.isResource, menu.EndAndScheduleFollowUp),
      getAddBookingOption,
      ...base,
    ],
    online: [joinCall, prescription, receipt, vitals, ...base],
  },
  'no show': [(facts) => when(facts.inClinic, menu.MarkCheckIn), ...base],
};

const upcoming: Entry[] = [receipt, ...base, vitals, menu.Reschedule, menu.Cancel];

function pastMenus(pastBase: Entry[]): Menus {
  const open = [vitals, receipt, menu.Cancel, ...pastBase];
  return {
    completed: [
      prescriptionInTime,
      receiptInTime,
      ...pastBase,
      scheduleFollowUp,
      vitalsToView,
      education,
    ],
    confirmed: open,
    'checked in': open,
    // Whatever still ran at midnight has to be ended: only then can it be prescribed for and billed.
    'in progress': {
      inClinic: [
        vitals,
        menu.EndIcon,
        (facts) => when(!facts.isResource, menu.EndAndScheduleFollowUp),
      ],
      online: [vitals, menu.EndIcon, ...pastBase],
    },
  };
}

const menus = { today, yesterday: pastMenus(base), older: pastMenus(olderBase) };

function entriesFor(status: string, day: DayClass, facts: CardFacts): Entry[] {
  if (day === 'future') return status === 'cancelled' ? base : upcoming;
  const found = menus[day][status];
  if (!found) return day === 'older' ? olderBase : base;
  if (Array.isArray(found)) return found;
  // A past visit that was never ended still waits for its follow-up, unless it has one.
  const isFollowedUp = day !== 'today' && facts.hasFollowUp;
  return facts.inClinic && !isFollowedUp ? found.inClinic : found.online;
}

/**
 * The card's actions in order, each at most once. A card has room for three: with more of them,
 * "More Options" comes third and the rest follows it.
 */
export function cardActions(
  status: string,
  day: DayClass,
  facts: CardFacts,
  windows: Windows,
): CardAction[] {
  const actions: CardAction[] = [];
  const add = (action: CardAction) => {
    if (!actions.includes(action)) actions.push(action);
  };
  for (const entry of entriesFor(status, day, facts)) {
    if (typeof entry === 'function') entry(facts, windows).forEach(add);
    else add(entry);
  }
  if (actions.length > 3) actions.splice(2, 0, menu.More);
  return actions;
}
