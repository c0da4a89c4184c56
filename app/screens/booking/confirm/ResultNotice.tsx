/*
 * Turns the result of a submission into the notice that ends it. A waiting payment gets its own
 * notice with a retry, problems share one layout with texts by kind, and a billed result is shown
 * as a confirmed booking.
 */
import { emptyFunction } from '@/core/notices/snackbar';
import { SLOT_TAKEN_TEXT, SLOT_TAKEN_TITLE } from '../AlertLinkTimeExceed';
import { bookAppointmentObject } from '../journey';
import { Notice } from '../parts/Notice';
import { TakenPaymentNotice } from '../TakenPaymentNotice';
import { confirmedText, startOf } from './bill';
import { UNKNOWN_ERROR } from './submission';
import type { Result } from './useSubmission';

interface Props {
  result: Result;
  onEnd: () => void;
  /** The back key. It doesn't lead back behind what has been booked. */
  onBack: () => void;
  /** Goes on from where it stopped. */
  onRetry?: () => void;
}

/**
 * Billed and waiting results are excluded by type, so both must be handled before this is called.
 */
function textsOf(result: Exclude<Result, { is: 'billed' | 'waiting' }>) {
  switch (result.is) {
    case 'paid already':
      return { title: 'Appointment booked! ', text: result.message ?? '' };
    case 'too late':
      return {
        title: 'Appointment Time Exceeded ',
        text: 'Your appointment time has exceeded. Please connect with your doctor and request a new link.',
      };
    case 'taken':
      return { title: SLOT_TAKEN_TITLE, text: SLOT_TAKEN_TEXT };
    case 'error':
      // `||` also replaces an empty message, whereas `??` in 'paid already' would let one through
      // as it is.
      return { title: 'Error!', text: result.message || UNKNOWN_ERROR };
  }
}

/** How a booking ended that leads to no payment. */
export function ResultNotice({ result, onEnd, onBack, onRetry = onEnd }: Props) {
  // Only this branch uses `onRetry`; a caller that gives none gets `onEnd` for both buttons'
  // handlers.
  if (result.is === 'waiting') {
    const { confirmation } = result;
    return <TakenPaymentNotice confirmation={confirmation} onRetry={onRetry} onClose={onEnd} />;
  }
  if (result.is !== 'billed') {
    return (
      <Notice kind="problem" {...textsOf(result)} button="Okay" onPress={onEnd} onBack={onBack} />
    );
  }
  // The result carries the doctor's name but not the time. Date and start are read from the
  // journey's shared record while rendering, so it must still hold this booking then.
  const record = bookAppointmentObject;
  return (
    <Notice
      kind="done"
      title=" Booking Confirmed!"
      text={confirmedText(result.bill.receiptName, record.appointment_date, startOf(record))}
      button="Proceed to Dashboard"
      onPress={onEnd}
      onBack={emptyFunction}
    />
  );
}
