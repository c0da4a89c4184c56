import { findAppointments } from '../booking/search';
import { utcText } from '../dates';
import { type Request, text } from '../operation';
import { needRight } from '../people/staff';
import type { Appointment, Payment, Records, Transaction } from '../records';
import { appointmentRecord } from '../views';
import { type Balance, balanceOf, invoiceOf, rounded, sumOf, totalOf } from './money';

/** The money of what is completed or has been invoiced. */

type Body = Request['body'];

/** What the desk takes is in the practice's hands at once; an online payment is passed on later. */
const receivedAt = ({ mode, at, transferred_at }: Transaction) =>
  mode === 'Online' ? transferred_at : at;

const onItsWay = ({ transactions }: Balance) =>
  sumOf(transactions, (each) => (receivedAt(each) ? 0 : each.amount));

/** What was paid back comes off what has arrived, and then off what is still to arrive. */
const received = (balance: Balance) => Math.max(0, balance.paid - onItsWay(balance));

/** Paid but still on its way, or not paid yet. */
const underProcess = (balance: Balance) => rounded(balance.paid - received(balance) + balance.open);

const advance = ({ is_partial, transactions }: Payment) => (is_partial ? totalOf(transactions) : 0);

const statusOf = (balance: Balance) => (underProcess(balance) > 0 ? 'pending' : 'success');

/** The appointments whose payments a list or a report asks for. */
export function findTransactions(request: Request, body: Body): Appointment[] {
  needRight(request, 'view_transaction_allow');
  const { records } = request;
  const status = text(body.payment_status_filter) || 'all';
  const doctor_ids = body.doctor_ids ?? body.doctor_id;
  return findAppointments(request, { ...body, doctor_ids, appointment_filter: 'all' }).filter(
    (each) => {
      const balance = balanceOf(records, each);
      // An invoice counts at once, also before the visit. Who never came owes nothing.
      const counted = each.status === 'no show' ? balance.paid : balance.due;
      const isInvoiced = invoiceOf(records, each).raised !== null && counted > 0;
      return (
        (each.status === 'completed' || isInvoiced) &&
        (status === 'all' || statusOf(balance) === status) &&
        (body.partial_amount_filter !== 'partial_amount' || advance(each.payment) > 0)
      );
    },
  );
}

export function transactionTotals(records: Records, found: Appointment[]) {
  const balances = found.map((each) => balanceOf(records, each));
  return {
    total_rows: found.length,
    total_success_amount: sumOf(balances, received),
    total_process_amount: sumOf(balances, underProcess),
    total_partial_amount: sumOf(found, ({ payment }) => advance(payment)),
  };
}

/** `created_at` is India time and `invoice_raised_time` UTC; neither says so. */
export function transactionRecord(records: Records, appointment: Appointment) {
  const { payment } = appointment;
  const balance = balanceOf(records, appointment);
  const { transactions } = balance;
  const { raised } = invoiceOf(records, appointment);
  const visit = appointmentRecord(records, appointment);
  const modes = [...new Set(transactions.map(({ mode }) => mode))];
  const payment_status = statusOf(balance);
  const lastReceived = transactions.map(receivedAt).sort().at(-1) ?? '';
  return {
    id: appointment.id,
    created_at: visit.appointment_date_and_time,
    patient_name: visit.patient_name,
    patient_phone_no: appointment.masking ? visit.masked_patient_number : visit.phone_no,
    formatted_uhid: visit.formatted_uhid,
    doctor_name: visit.doctor_name,
    consultation_type: visit.consultation_type,
    meeting_place: visit.appointment_type === 'in-clinic' ? 'In-Clinic' : 'Online',
    procedure_name: visit.procedure_name,
    payment_method: payment.method,
    payment_mode: modes.length > 1 ? 'Multiple Modes' : (modes[0] ?? ''),
    payment_status,
    payment_transferred_date: payment_status === 'success' ? lastReceived.slice(0, 10) : '',
    paid_amount: balance.due,
    partial_amount: advance(payment),
    pending_fees: balance.open,
    invoice_raised_time: raised ? utcText(raised.at).slice(0, 19) : '',
    invoice_raised_by: raised?.by ?? '',
    transaction_ids: transactions.map(({ id }, position) => ({ [position]: id })),
  };
}

const columns: Record<string, keyof ReturnType<typeof transactionRecord>> = {
  Date: 'created_at',
  Patient: 'patient_name',
  UHID: 'formatted_uhid',
  Phone: 'patient_phone_no',
  Doctor: 'doctor_name',
  Place: 'meeting_place',
  Consultation: 'consultation_type',
  Procedure: 'procedure_name',
  Fee: 'paid_amount',
  Partial: 'partial_amount',
  Pending: 'pending_fees',
  Method: 'payment_method',
  Mode: 'payment_mode',
  Status: 'payment_status',
  Transferred: 'payment_transferred_date',
};

/** The whole list, for a file. */
export function transactionTable(request: Request, body: Body) {
  needRight(request, 'download_transaction_data_allow');
  const rows = findTransactions(request, body).map((appointment) => {
    const record = transactionRecord(request.records, appointment);
    const ids = balanceOf(request.records, appointment)
      .transactions.map(({ id }) => id)
      .join(' ');
    return [...Object.values(columns).map((field) => record[field]), ids];
  });
  return { names: [...Object.keys(columns), 'Transaction IDs'], rows };
}
