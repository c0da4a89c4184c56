import { balanceOf, rounded, totalOf } from '../billing/money';
import { transactionTable } from '../billing/transactions';
import { findAppointments } from '../booking/search';
import { csvOf } from '../http/csv';
import { type Operations, type Request, refuse, text } from '../operation';
import { registerReport } from '../people/register';
import { administers, clinicOf } from '../reach';
import type { Appointment, ReportJob } from '../records';
import { appointmentRecord } from '../views';

/** Lists as CSV files. A job is asked for, watched, and then fetched by a link. */
export const operations = {
  'POST api/v1/download-report': startJob,
  'POST download-report': startJob,

  'POST download-report/progress': (request) => {
    const job = jobOf(request);
    job.polls += 1;
    if (job.count === 0) return { request_id: job.id, progress_per: 0, status: 'no_data' };
    return job.polls < 2
      ? { request_id: job.id, progress_per: 50, status: 'in-progress' }
      : { request_id: job.id, progress_per: 100, status: 'completed' };
  },

  'POST download-report/link': (request) => {
    const { id, filename, csv } = jobOf(request);
    return { s3_signed_link: stored(request, `reports/${id}/${filename}`, csv) };
  },

  'POST download-report/cancel': (request) => {
    request.records.reportJobs.remove(jobOf(request).id);
    return {};
  },

  'POST api/v1/clinics/:clinic_id/survey/reports': (request) => {
    const { records, body, values, caller } = request;
    const clinic = clinicOf(request, values.clinic_id);
    if (!clinic || !administers(clinic, caller)) refuse(403, 'Only administrators get this report');
    const rows = records.feedback
      .where(({ at, from }) => from === 'patient' && at >= body.start_date && at <= body.end_date)
      .map((feedback) => ({
        ...feedback,
        visit: records.appointments.get(feedback.appointment_id)!,
      }))
      .filter(({ visit }) => visit.clinic_id === clinic.id)
      .map(({ at, visit, stars, comment }) => {
        const { patient_name, doctor_full_name } = appointmentRecord(records, visit);
        return [at, patient_name, doctor_full_name, stars, comment];
      });
    if (rows.length === 0) refuse(404, 'No feedback was given in this period');
    const csv = csvOf(['Date', 'Patient', 'Doctor', 'Stars', 'Comment'], rows);
    return { message: stored(request, `reports/${records.newId()}/feedback.csv`, csv) };
  },
} satisfies Operations;

/** Each way with its sum, or no drawer could be checked against the report. */
function payments({ records }: Request, visit: Appointment): string {
  const { transactions, paid } = balanceOf(records, visit);
  const back = rounded(totalOf(transactions) - paid);
  const sums = transactions.map(({ mode, amount }) => `${mode} ${amount}`);
  return [...sums, ...(back ? [`Refunded ${back}`] : [])].join(', ');
}

type Shown = ReturnType<typeof appointmentRecord> & { payments: string };

const columns: [name: string, value: (visit: Shown) => unknown][] = [
  ['Date', ({ appointment_date }) => appointment_date],
  ['Time', ({ appointment_date_and_time }) => appointment_date_and_time.slice(11, 16)],
  ['Patient', ({ patient_name }) => patient_name],
  ['UHID', ({ formatted_uhid }) => formatted_uhid],
  ['Phone', (visit) => (visit.masking === 'True' ? visit.masked_patient_number : visit.phone_no)],
  ['Doctor', ({ doctor_full_name }) => doctor_full_name],
  ['Consultation', ({ all_procedure_name }) => all_procedure_name],
  ['Status', ({ appointment_status }) => appointment_status],
  ['Payment', ({ payments }) => payments],
  ['Pending', ({ pending_amount }) => pending_amount],
];

function startJob(request: Request) {
  const { records, caller, body, today } = request;
  const type = text(body.report_type);
  const payload = Object(body.payload);
  const { names, rows } =
    type === 'transactions' ? transactionTable(request, payload) : tableOf(request, type, payload);
  const job = records.reportJobs.add({
    id: records.newId(),
    user_id: caller.id,
    report_type: type,
    filename: `${type}-${today}.csv`,
    csv: csvOf(names, rows),
    count: rows.length,
    polls: 0,
  });
  return { filename: job.filename, request_id: job.id };
}

function tableOf(request: Request, type: string, payload: Request['body']) {
  if (type === 'patient') return registerReport(request, payload);
  if (type !== 'appointment') refuse(400, `There is no report "${type}"`);
  const doctor_ids = payload.doctor_ids ?? payload.doctor_id;
  const rows = findAppointments(request, { ...payload, doctor_ids }).map((each) => {
    const visit = {
      ...appointmentRecord(request.records, each),
      payments: payments(request, each),
    };
    return columns.map(([, value]) => value(visit));
  });
  return { names: columns.map(([name]) => name), rows };
}

function jobOf({ records, caller, body }: Request): ReportJob {
  const job = records.reportJobs.get(text(body.request_id));
  if (job?.user_id !== caller.id) refuse(404, 'There is no such report');
  return job;
}

function stored(request: Request, key: string, csv: string): string {
  request.practice.storage.put(key, 'text/csv; charset=utf-8', Buffer.from(csv));
  return request.link(key);
}
