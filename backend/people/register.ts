import { phoneFor } from '../billing/invoiceViews';
import { findAppointments } from '../booking/search';
import { startOf, utcText } from '../dates';
import { type Request, refuse, text } from '../operation';
import { clinicsOf } from '../reach';
import type { Appointment, PatientAccount } from '../records';
import { appointmentRecord } from '../views';

/** The patients of a practice, as their appointments make them known. */

type Body = Request['body'];

/** Whom a request means that names no doctor: the caller, or the doctor of a staff member. */
export const ownDoctorId = ({ records, caller }: Request): string =>
  records.staff.get(caller.id)?.doctor_ids[0] ?? caller.id;

const doctorsNamed = (request: Request, body: Body): unknown =>
  body.doctor_ids ?? (body.doctor_id || ownDoctorId(request));

/** The time of day in UTC, without an offset. */
const utcStart = ({ appointment_date, start_time }: Appointment) =>
  utcText(`${appointment_date} ${start_time}`).slice(11, 19);

const isUpcoming = ({ status, appointment_date, end_time }: Appointment, now: string) =>
  (status === 'confirmed' || status === 'checked in') && `${appointment_date} ${end_time}` > now;

const hasTakenPlace = (each: Appointment, now: string) =>
  each.status === 'completed' ||
  each.status === 'in progress' ||
  (each.status === 'checked in' && !isUpcoming(each, now));

/** One patient's appointments, earliest first, to a row of the register. */
export function registerRow(request: Request, visits: Appointment[]) {
  const { records, now } = request;
  const last = visits.findLast((each) => hasTakenPlace(each, now));
  const next = visits.find((each) => isUpcoming(each, now));
  const known = last ?? next ?? visits.at(-1)!;
  const patient = appointmentRecord(records, known);
  const coming = next && appointmentRecord(records, next);
  const diagnoses = visits.map((each) => each.prescription?.sections.doctor_diagnosis ?? []);
  const lastDiagnoses = diagnoses.findLast(({ length }) => length > 0) ?? [];
  return {
    patient_appointment_id: known.id,
    patient_account_id: patient.patient_account_id,
    patient_id: patient.patient_id,
    patient_name: patient.patient_name,
    patient_gender: patient.patient_gender,
    patient_dob: patient.patient_dob,
    patient_email: patient.email,
    patient_address: patient.patient_full_address,
    patient_city: patient.patient_city,
    patient_phone_no: phoneFor(request, known),
    formatted_uhid: patient.formatted_uhid,
    doctor_id: patient.doctor_id,
    doctor_name: patient.doctor_name,
    last_diagnosis: lastDiagnoses
      .map(({ title, description }) => title || description)
      .join('<br>'),
    last_appointment_date: last?.appointment_date ?? '',
    last_appointment_date_time: last ? utcText(startOf(last)).slice(0, 19) : '',
    last_appointment_start_time: last ? utcStart(last) : '',
    last_appointment_end_time: last?.end_time ?? '',
    upcoming_appointment_date: next?.appointment_date ?? '',
    upcoming_appointment_start_time: next?.start_time ?? '',
    upcoming_appointment_end_time: next?.end_time ?? '',
    upcoming_appointment_type: coming?.appointment_type ?? '',
    upcoming_appointment_consultation_type: coming?.consultation_type ?? '',
    upcoming_appointment_procedure_name: coming?.procedure_name ?? '',
  };
}

/** The appointments of each patient that a list asks for. Who was never seen stands last. */
export function registerOf(request: Request, body: Body): Appointment[][] {
  const { now } = request;
  const { clinic_id, search_string } = body;
  const doctor_ids = doctorsNamed(request, body);
  const found = findAppointments(request, { clinic_id, doctor_ids, search_string });
  const byPatient = new Map<string, Appointment[]>();
  for (const each of found) {
    const visits = byPatient.get(each.patient_account_id);
    if (visits) visits.push(each);
    else byPatient.set(each.patient_account_id, [each]);
  }
  const direction = body.sort_by_latest === false ? 1 : -1;
  return [...byPatient.values()]
    .filter((visits) => !body.show_upcoming || visits.some((each) => isUpcoming(each, now)))
    .map((visits) => {
      const last = visits.findLast((each) => hasTakenPlace(each, now));
      return { visits, seen: last ? startOf(last) : '' };
    })
    .sort(
      (one, other) =>
        Number(!one.seen) - Number(!other.seen) || direction * one.seen.localeCompare(other.seen),
    )
    .map(({ visits }) => visits);
}

export function registerReport(request: Request, body: Body) {
  const rows = registerOf(request, body).map((visits) => registerRow(request, visits));
  return {
    names: [
      ...['Patient', 'UHID', 'Phone', 'Gender', 'City'],
      ...['Last appointment', 'Upcoming appointment', 'Doctor', 'Diagnosis'],
    ],
    rows: rows.map((row) => [
      ...[row.patient_name, row.formatted_uhid, row.patient_phone_no, row.patient_gender],
      ...[row.patient_city, row.last_appointment_date, row.upcoming_appointment_date],
      ...[row.doctor_name, row.last_diagnosis.replace(/<br>/g, '; ')],
    ]),
  };
}

export function pageOf<Row>(rows: Row[], { page_no, rows_per_page }: Body): Row[] {
  const size = Number(rows_per_page) || 10;
  const from = ((Number(page_no) || 1) - 1) * size;
  return rows.slice(from, from + size);
}

/** The appointments of the patient whom a request names, earliest first. */
export function visitsOf(request: Request, filter: Body = {}): Appointment[] {
  const { body } = request;
  const doctor_ids = doctorsNamed(request, body);
  return findAppointments(request, { ...filter, clinic_id: body.clinic_id, doctor_ids }).filter(
    ({ patient_account_id }) => patient_account_id === text(body.patient_account_id),
  );
}

const consultations: Record<string, string> = {
  'tele-consult-regular': 'online-regular',
  'tele-consult-follow-up': 'online-followup',
  'in-clinic-regular': 'inclinic-regular',
  'in-clinic-follow-up': 'inclinic-followup',
};

/** A page of one patient's appointments, the latest first. */
export function historyPage(request: Request) {
  const { records, body } = request;
  const procedure = text(body.procedure_filter);
  const kind = text(body.consultation_filter);
  const visits = visitsOf(request, {
    start_date: body.start_date,
    end_date: body.end_date,
    appointment_filter: text(body.status_filter).replace('-', '_'),
    consultation_filter: procedure ? '' : (consultations[kind] ?? kind),
    procedure_type_filter: procedure,
    sort_order: 'most_recent_first',
  });
  return {
    total_rows_count: visits.length,
    data: pageOf(visits, body).map((each) => ({
      ...appointmentRecord(records, each),
      start_time: utcStart(each),
      end_time: each.extended_end_time || each.end_time,
    })),
  };
}

/** A number of the clinic belongs to one person, and one that the system gave stays. */
export function changeUhid(
  { records }: Request,
  { clinic_id }: Pick<Appointment, 'clinic_id'>,
  account: PatientAccount,
  typed: string,
): void {
  const present = account.uhids[clinic_id];
  if (!clinic_id || typed === (present?.formatted_uhid ?? '')) return;
  if (present && !present.manual_uhid) refuse(400, 'This UHID was given by the system');
  const isTaken = records.patientAccounts.find(
    ({ id, uhids }) =>
      id !== account.id &&
      typed !== '' &&
      uhids[clinic_id]?.formatted_uhid.toLowerCase() === typed.toLowerCase(),
  );
  if (isTaken) refuse(409, 'This UHID belongs to another patient');
  if (typed) account.uhids[clinic_id] = { formatted_uhid: typed, manual_uhid: true };
  else delete account.uhids[clinic_id];
}

/** A correction names no clinic: it means that of the caller's in which the patient was last booked. */
export function correctUhid(request: Request, account: PatientAccount): void {
  const { records, caller, body } = request;
  const typed = text(body.formatted_uhid);
  const clinics = clinicsOf(records, caller);
  if (!typed || clinics.some(({ id }) => account.uhids[id]?.formatted_uhid === typed)) return;
  const [latest] = records.appointments
    .where(
      ({ patient_account_id, clinic_id }) =>
        patient_account_id === account.id &&
        clinics.some(({ id, patient_uhid_enabled }) => id === clinic_id && patient_uhid_enabled),
    )
    .sort((one, other) => other.appointment_date.localeCompare(one.appointment_date));
  if (!latest) refuse(400, 'No clinic of yours gives this patient an UHID');
  changeUhid(request, latest, account, typed);
}
