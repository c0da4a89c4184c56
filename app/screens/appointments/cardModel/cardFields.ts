/*
 * Builds everything a card shows from one appointment record and a context with clock, user and
 * clinic. Status and facts are worked out first, because the edit windows, colours, labels,
 * timeline and actions are derived from them. The clock is read from the context alone, so equal
 * input gives an equal card.
 */
import { dayNumber } from '@/core/time/india';
import { getTime, month_names_short } from '@/core/time/times';
import { cardActions, dayClass } from './actions';
import { editWindows } from './editWindows';
import { cardFacts } from './facts';
import { consultationLabel, paymentLabel } from './labels';
import { readDate, readMoment } from './moments';
import { statusColours } from './status';
import { timeline } from './timeline';
import type { CardContext, CardFields, DayAppointment } from './types';

/**
 * Made once at load, not for each card. A month without an entry here gives an empty
 * `displayMonth`.
 */
const monthNames = month_names_short.map((name) => name.toUpperCase());

/** What the card of one appointment shows and offers, as a function of record and context. */
export function cardFields(
  record: DayAppointment,
  context: CardContext,
  withoutLength = false,
): CardFields {
  const { now } = context;
  // Records may say "In Progress"; the menus look a status up in lower case, so it is normalised
  // before anything uses it.
  const status = (record.appointment_status ?? '').toLowerCase();
  const facts = cardFacts(record, context);
  const windows = editWindows(record, status, now.getTime());
  const colours = statusColours(status);
  const date = readDate(record.appointment_date);
  // Subtracted from the record's day below: 9 May seen on 10 May gives -1, which `dayClass` calls
  // yesterday.
  const today = dayNumber(now);
  // Only the first space is replaced below, so "2024-05-10 09:15:00" becomes
  // "2024-05-10T09:15:00".
  const start = record.appointment_date_and_time ?? '';
  const method = record.appointment_payment_method ?? '';
  // Each field is named: spreading records into one another costs more than all the rest here.
  return {
    isResource: facts.isResource,
    displayDate: date.day,
    displayMonth: monthNames[date.month] ?? '',
    displayTime: getTime(record.appointment_start_time),
    appointment_status: status,
    appointment_date_and_time: start.replace(' ', 'T'),
    appoinmentExactTime: readMoment(start),
    consult: consultationLabel(record, withoutLength),
    appointment_payment_method: record.partial_payment_filter ? `${method} partial` : method,
    displayPaymentMethod: paymentLabel(record, status, facts.paidOnline),
    statusBGColor: colours.background,
    statusBordercolor: colours.border,
    actionTimeStamp: timeline(
      record,
      status,
      facts.inClinic,
      now.getTime() + (context.clockLead ?? 0),
    ),
    prescriptionEditEndTime: windows.prescriptionEditEndTime,
    prescriptionEditAllowedTime: windows.prescriptionEditAllowedTime,
    isPresEditAllowed: windows.isPresEditAllowed,
    receiptEditEndTime: windows.receiptEditEndTime,
    actions: cardActions(status, dayClass(date.dayNumber - today), facts, windows),
  };
}
