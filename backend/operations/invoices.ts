import { utcText } from '../dates';
import { billedWith, deskPayments, paidBack, paidOnline, spreadPayments } from '../invoices';
import { addedDetail, addedTo, bookedDetails } from '../invoiceViews';
import { type Operations, type Request, refuse, text } from '../operation';
import { appointmentOf } from '../reach';
import { storeReceipt } from '../receipt';
import type { AddedProcedure, Appointment, Charge, Transaction } from '../records';
import { planOf, serviceName } from '../scheduleChanges';
import { procedureRecord } from '../serviceViews';
import { serviceNamed } from '../slots';
import { pendingAmount, rounded, sumOf } from '../views';

type Sent = Record<string, unknown>;

const REFUND = 'Refund';
const NOT_RAISED = 'No invoice has been raised for this appointment';

/** The invoice of a visit at the clinic, and what is paid for it at the desk. */
export const operations: Operations = {
  'POST doctor/get-receipt-details-by-id': (request) => ({
    appointment_details: bookedDetails(request, invoiceOf(request).visits),
  }),

  'POST doctor/get-edit-receipt-details-by-id': (request) => {
    const { appointment, visits } = invoiceOf(request);
    if (!appointment.payment.invoice) refuse(404, NOT_RAISED);
    const [first] = deskPayments(visits);
    return {
      original_appointment_details: bookedDetails(request, visits),
      additional_procedure_details: addedTo(visits).map(addedDetail),
      appointment_payment_transaction_id: `INV${visits[0].id}`,
      inclinic_payment_mode: first ? methodOf(first) : '',
      inclinic_payment_reference: first?.reference ?? '',
    };
  },

  'POST clinic/get-lab-proedure': (request) => {
    const { doctor_id, clinic_id } = appointmentOf(request);
    const offered = request.records.services.where(
      (each) => each.doctor_id === doctor_id && each.clinic_id === clinic_id && !each.is_deleted,
    );
    return { data: offered.filter(({ procedure_name }) => procedure_name).map(procedureRecord) };
  },

  'POST doctor/get-procedure-details-by-procedure-id': (request) => {
    const service = serviceNamed(request.records, { ...request.body, ...planOf(request) });
    if (!service) refuse(404, 'Procedure Not Found');
    return {
      data: {
        consultation_type: serviceName(service),
        procedure_id: service.procedure_name ? service.id : '',
        procedure_name: service.procedure_name,
        consultation_fee_in_rupees: service.fees,
        subtotal_in_rupees: service.fees,
        igst_percent: 0,
        cgst_percent: 0,
        sgst_percent: 0,
      },
    };
  },

  'GET api/v1/get_offline_payment_details/:appointment_id': (request) => {
    const { visits } = invoiceOf(request, request.values.appointment_id);
    const payments = deskPayments(visits).map((each) => ({
      payment_method: methodOf(each),
      amount: each.amount,
      transaction_id: each.reference ?? '',
    }));
    const back = { payment_method: REFUND, amount: paidBack(visits), transaction_id: '' };
    return {
      data: { multiple_payment_method_details: back.amount ? [...payments, back] : payments },
    };
  },

  /** Payments are added to those before, each key once. The refund is one sum, which each post replaces. */
  'POST api/v1/add_offline_payment_details/:appointment_id': (request) => {
    const { visits } = billable(request, request.values.appointment_id);
    const sent = listOf(request.body.multiple_payment_method_details);
    const refund = sent.findLast(({ payment_method }) => payment_method === REFUND);
    const before = deskPayments(visits);
    const taken = sent
      .filter(({ payment_method }) => payment_method !== REFUND)
      .map((each) => paymentOf(request, each))
      .filter(({ key }) => !key || !before.some((known) => known.key === key));
    const payments = [...before, ...taken];
    const back = refund ? checkedAmount(refund.amount) : paidBack(visits);
    const received = rounded(sumOf(payments, ({ amount }) => amount) + sumOf(visits, onlinePart));
    if (back > received) refuse(400, 'The refund is more than what was paid');
    spreadPayments(visits, payments, back);
    for (const visit of visits) request.changed(visit);
    return { message: 'Payment details saved successfully' };
  },

  'POST api/v1/resource-raise-invoice': (request) => {
    const { appointment, visits } = billable(request);
    const { invoice } = appointment.payment;
    // Whoever raised it may ask again: their answer may have got lost.
    if (invoice && invoice.raised_by !== request.caller.name) {
      refuse(409, `This invoice has already been raised by ${invoice.raised_by}`);
    }
    return saveInvoice(request, appointment, visits);
  },

  'POST api/v1/resource-edit-invoice': (request) => {
    const { appointment, visits } = billable(request);
    if (!appointment.payment.invoice) refuse(404, NOT_RAISED);
    return saveInvoice(request, appointment, visits);
  },
};

function invoiceOf(request: Request, id?: string) {
  const appointment = appointmentOf(request, id);
  return { appointment, visits: billedWith(request.records, appointment) };
}

function billable(request: Request, id?: string) {
  const found = invoiceOf(request, id);
  if (found.appointment.status === 'cancelled') refuse(409, 'This appointment has been cancelled');
  return found;
}

const onlinePart = ({ payment }: Appointment) => paidOnline(payment);

const listOf = (value: unknown): Sent[] =>
  Array.isArray(value) ? value.map(Object) : refuse(400, 'A list is missing');

function checkedAmount(value: unknown): number {
  const amount = Number(value ?? 0);
  return Number.isFinite(amount) && amount >= 0
    ? rounded(amount)
    : refuse(400, 'An amount is not valid');
}

/** Every mode of the desk begins with "By", so none that is typed can pass for "Online". */
const methodOf = ({ mode }: Transaction) => mode.replace(/^By /, '');

function paymentOf({ records, now }: Request, sent: Sent): Transaction {
  const amount = checkedAmount(sent.amount);
  if (amount === 0 || !text(sent.payment_method)) {
    refuse(400, 'A payment needs a method and an amount');
  }
  return {
    id: `TXN${records.newId()}`,
    at: now,
    amount,
    mode: `By ${text(sent.payment_method)}`,
    reference: text(sent.transaction_id),
    key: text(sent.payment_key),
    transferred_at: now,
  };
}

function chargeOf(sent: Sent): Charge {
  const fee = checkedAmount(sent.consultation_fee_in_rupees);
  const discount = checkedAmount(sent.discount_on_consultation_fee_in_rupees);
  const refund = checkedAmount(sent.refund_in_rupees);
  if (rounded(discount + refund) > fee) refuse(400, 'Discount and refund are more than the fee');
  return { fee, discount, refund };
}

/** A line that is stored keeps its name, even when the doctor no longer offers the procedure. */
function addedOf(request: Request, visit: Appointment, stored: AddedProcedure[], sent: Sent) {
  const { doctor_id, clinic_id } = visit;
  const before = stored.find(({ id }) => id === text(sent.check_in_id));
  const consultation_type = Number(sent.consultation_type) as AddedProcedure['consultation_type'];
  const procedure_id = text(sent.procedure_id);
  const isSame =
    before?.consultation_type === consultation_type && before.procedure_id === procedure_id;
  const wanted = { doctor_id, clinic_id, consultation_type, procedure_id };
  const name = isSame
    ? before.name
    : serviceName(serviceNamed(request.records, wanted) ?? refuse(404, 'Procedure Not Found'));
  return {
    id: before?.id ?? request.records.newId(),
    consultation_type,
    procedure_id,
    name,
    ...chargeOf(sent),
    is_deleted: sent.is_deleted === true,
  };
}

/** The lines that are sent are the whole invoice, so sending them twice doubles nothing. */
function saveInvoice(request: Request, appointment: Appointment, visits: Appointment[]) {
  const { body, now, caller } = request;
  const booked: Record<string, Sent> = Object(body.original_appointment_details);
  if (visits.some(({ id }) => !booked[id])) {
    refuse(409, 'The bookings of this invoice have changed. Please open it again');
  }
  const charges = visits.map((visit) => (onlinePart(visit) > 0 ? {} : chargeOf(booked[visit.id])));
  const added = listOf(body.additional_procedure_details).map((sent) =>
    addedOf(request, appointment, addedTo(visits), sent),
  );

  visits.forEach((visit, index) => {
    Object.assign(visit.payment, charges[index], { added: visit === appointment ? added : [] });
  });
  spreadPayments(visits, deskPayments(visits), paidBack(visits));
  const finalized = visits.every(({ payment }) => pendingAmount(payment) === 0);
  for (const visit of visits) {
    const { payment, journey } = visit;
    if (!payment.invoice) journey.push({ action: 'invoice raised', at: now, by: caller.name });
    const raised = payment.invoice ?? { raised_at: now, raised_by: caller.name, shared: false };
    payment.invoice = { ...raised, finalized };
    request.changed(visit);
  }
  return {
    message: 'Invoice raised successfully',
    marked_time: utcText(now),
    invoice_link: request.link(storeReceipt(request, appointment)),
  };
}
