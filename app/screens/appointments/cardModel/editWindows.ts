import { getFormattedDateForBookAppointment } from '@/core/time/dates';
import { getTimeSlotFromDate } from '@/core/time/times';
import { readMoment } from './moments';
import type { DayAppointment } from './types';

function twoDaysLater(moment: number): Date {
  const date = new Date(moment);
  date.setDate(date.getDate() + 2);
  return date;
}

const expiryText = (end: Date) =>
  `Expiring on ${getFormattedDateForBookAppointment(end)} at ${getTimeSlotFromDate(end)}`;

export interface EditWindows {
  prescriptionEditEndTime?: string;
  prescriptionEditAllowedTime?: Date;
  isPresEditAllowed: boolean;
  receiptEditEndTime?: string;
  isReceiptEditAllowed: boolean;
}

/**
 * After a consultation its prescription can be changed for two days, and its receipt for two days
 * after the last payment. While money is due the receipt stays open.
 */
export function editWindows(record: DayAppointment, status: string, now: number): EditWindows {
  const isPaid = !Number(record.pending_amount ?? 0);
  const endedText = record.appointment_journey_time?.consultation_ended?.consultation_ended_time;
  const ended = status === 'completed' ? readMoment(endedText) : Number.NaN;
  if (Number.isNaN(ended)) return { isPresEditAllowed: false, isReceiptEditAllowed: !isPaid };

  const prescriptionEnd = twoDaysLater(ended);
  prescriptionEnd.setSeconds(0, 0);
  const windows: EditWindows = {
    prescriptionEditEndTime: expiryText(prescriptionEnd),
    prescriptionEditAllowedTime: prescriptionEnd,
    isPresEditAllowed: prescriptionEnd.getTime() > now,
    isReceiptEditAllowed: !isPaid,
  };
  const lastPayment = readMoment(record.last_transaction_time);
  if (isPaid && !Number.isNaN(lastPayment)) {
    const receiptEnd = twoDaysLater(Math.max(ended, lastPayment));
    windows.receiptEditEndTime = expiryText(receiptEnd);
    windows.isReceiptEditAllowed = receiptEnd.getTime() > now;
  }
  return windows;
}
