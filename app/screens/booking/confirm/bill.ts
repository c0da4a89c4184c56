import { camalize, camelCaseName } from '@/core/text';
import { getFormattedDateFromDateStr } from '@/core/time/dates';
import { getTime } from '@/core/time/times';
import type { BookingRecord } from '../journey';
import type { ConfirmStepParams, PaymentParams } from '../params';
import type { Code } from '../records';

/** What a booking costs, as the backend's replies say it. */
export interface Bill {
  amount: Code;
  orderId: string;
  transactionId: string;
  doctorFee?: Code;
  gst?: Code;
  convenienceFee?: Code;
  /** The doctor's name as the order carries it. */
  receiptName: string;
  /** Of an appointment that a clinic has booked. */
  summary?: PaymentSummary;
  /** When its time to pay began. */
  since?: number;
}

/** The price of an appointment that a clinic has booked. */
export interface PaymentSummary {
  /** 1: an order of a laboratory or another resource. */
  account_type?: Code;
  clinic_id?: string;
  order_id?: string;
  doctor_name?: string;
  patient_name?: string;
  patient_email?: string;
  total_discount?: Code;
  partial_amount?: Code;
  total_fees?: Code;
  consultation_fees?: Code;
  convenience_fees?: Code;
  gst_on_convenience_fee?: Code;
}

export interface RequestData {
  txnid?: string;
  order_id?: string;
  amount?: Code;
  doctor_fee?: Code;
  convenience_fee?: Code;
  gst_on_convenience_fee?: Code;
  /** Date, start, end and the doctor's name, with "|||" between them. */
  productinfo?: string;
  email?: string;
  firstname?: string;
  phone?: string;
}

export const isResourceOrder = (summary: PaymentSummary | undefined): boolean =>
  Number(summary?.account_type) === 1;

export const productParts = (request: RequestData | undefined): (string | undefined)[] =>
  request?.productinfo?.split('|||') ?? [];

type Priced = { RequestData?: RequestData; data?: PaymentSummary };

/** Nothing for a reply that names no amount: that is never a free visit. */
export function billOf(reply: Priced): Bill | undefined {
  const request: RequestData = reply.RequestData ?? {};
  const summary: PaymentSummary = reply.data ?? {};
  const { amount, ...fees } = isResourceOrder(summary)
    ? {
        amount: summary.total_fees,
        gst: summary.gst_on_convenience_fee,
        doctorFee: summary.consultation_fees,
        convenienceFee: summary.convenience_fees,
        receiptName: summary.doctor_name ?? '',
      }
    : {
        amount: request.amount,
        gst: request.gst_on_convenience_fee,
        doctorFee: request.doctor_fee,
        convenienceFee: request.convenience_fee,
        receiptName: productParts(request)[3]?.trim() ?? 'NA',
      };
  if (amount === undefined || Number.isNaN(Number.parseFloat(String(amount)))) return undefined;
  return { amount, ...fees, orderId: request.order_id ?? '', transactionId: request.txnid ?? '' };
}

export const isDue = ({ amount }: Bill): boolean => Number(amount) > 0;

/** The start of the booked appointment, hh:mm AM or PM; empty while it isn't known. */
export const startOf = ({ appointment_start_time, startTime }: BookingRecord): string =>
  getTime(startTime || appointment_start_time);

/** As the patient knows the doctor: of the journey, else of a clinic's booking. */
export const doctorNameOf = ({ doctorProfile }: ConfirmStepParams, summary?: PaymentSummary) =>
  doctorProfile ? camelCaseName(doctorProfile.doctor).name : (summary?.doctor_name ?? '');

export function paymentParams(
  bill: Bill,
  params: ConfirmStepParams,
  record: BookingRecord,
): PaymentParams {
  const { summary } = bill;
  return {
    appointment_id: params.appointment_id,
    isFromLink: params.isFromLink,
    account_type: summary?.account_type ?? 0,
    orderid: bill.orderId,
    txn_id: bill.transactionId,
    txn_amt: bill.amount,
    doctorFee: bill.doctorFee,
    gst: bill.gst,
    convenienceFee: bill.convenienceFee,
    partialAmount: Number(summary?.partial_amount) > 0 ? (summary?.partial_amount ?? -1) : -1,
    totalDiscoount: summary?.total_discount ?? 0,
    since: bill.since,
    patientName: record.name,
    patientEmail: record.email,
    product_info: bill.receiptName,
    doctorName: doctorNameOf(params, summary),
    time_slot: startOf(record),
    selectedDay: record.appointment_date ?? params.selectedDay,
    selectedSlot: params.selectedSlot ?? {
      start_time: getTime(record.startTime),
      end_time: getTime(record.endTime),
    },
  };
}

/** " on 20 Mar 2026 at 06:00 PM", as far as it is known. */
export const whenText = (day: string | undefined, time: string | undefined): string =>
  (day ? ` on ${getFormattedDateFromDateStr(day)}` : '') + (time ? ` at ${time}` : '');

/** Says what has been booked. */
export const confirmedText = (doctorName: string, day: string | undefined, time: string): string =>
  ` Your appointment is successfully scheduled with ${camalize(doctorName)}${whenText(day, time)}`;
