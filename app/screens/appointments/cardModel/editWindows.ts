import { getFormattedDateForBookAppointment } from '@/core/time/dates';
import { daysLater, MINUTE } from '@/core/time/india';
import { getTimeSlotFromDate } from '@/core/time/times';
import { readMoment } from './moments';
import type { DayAppointment } from './types';

const EDIT_DAYS = 2;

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

  const prescriptionEnd = daysLater(ended - (ended % MINUTE), EDIT_DAYS);
  const windows: EditWindows = {
    prescriptionEditEndTime: expiryText(prescriptionEnd),
    prescriptionEditAllowedTime: prescriptionEnd,
    isPresEditAllowed: prescriptionEnd.getTime() > now,
    isReceiptEditAllowed: !isPaid,
  };
  const lastPayment = readMoment(record.last_transaction_time);
  if (isPaid && !Number.isNaN(lastPayment)) {
    const receiptEnd = daysLater(Math.max(ended, lastPayment), EDIT_DAYS);
    windows.receiptEditEndTime = expiryText(receiptEnd);
    windows.isReceiptEditAllowed = receiptEnd.getTime() > now;
  }
  return windows;
}
