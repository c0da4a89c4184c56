/*
 * Answers the smaller questions of the home screen: whether the last consultation still lacks the
 * doctor's rating, which settings are kept, how many appointments fall on a day or in a month, and
 * which procedures are on offer. Handlers read the records after the helpers of the reach module
 * have settled which doctor and clinic are meant. The two settings requests share one way of
 * building an id, so what one saves the other can find. The two counts share one filter for
 * appointments.
 */
import { startOf } from '../dates';
import { type Operations, type Request, text } from '../operation';
import { accountOf, clinicOf, doctorOf, doctorsOf } from '../reach';
import type { Appointment, UserSetting } from '../records';
import { appointmentRecord } from '../views';

/** What the home of doctors and staff asks for beside the day's appointments. */
export const operations = {
  /** The last consultation online, which the doctor may not have rated yet. */
  'POST doctor/check-last-consultation-feedback': ({ records, caller }) => {
    // The list need not be sorted, since the reduction compares start times. On equal times the
    // later one in the list wins, because the comparison is strict.
    const last = records.appointments
      .where(
        ({ doctor_id, status, consultation_type }) =>
          doctor_id === caller.id && status === 'completed' && consultation_type < 3,
      )
      .reduce<Appointment | undefined>(
        (latest, each) => (latest && startOf(latest) > startOf(each) ? latest : each),
        undefined,
      );
    // With no such consultation there is nothing to rate, so the answer is the same as for
    // feedback already given, with empty data.
    if (!last) return { feedback_provided: true, data: {} };
    const { id, patient_name, appointment_date } = appointmentRecord(records, last);
    return {
      feedback_provided: records.feedback
        .all()
        .some(({ appointment_id, from }) => appointment_id === id && from === 'doctor'),
      data: { appointment_id: id, patient_name, appointment_date },
    };
  },

  'GET api/v1/clinic/get-user-settings': (request) => {
    const { section_type, clinic_id } = request.query;
    const kept = request.records.userSettings.get(settingsId(request, section_type, clinic_id));
    return { data: kept ? [{ id: kept.id, ...kept.values }] : [] };
  },

  /** The doctor accounts' filters come without a section, and their sort order among the filters. */
  'POST api/v1/clinic/user_settings': (request) => {
    // The user_id is taken out so that it does not end up among the stored values; the owner is
    // worked out below instead.
    const { section_type, clinic_id, user_id, ...values } = request.body;
    const section = text(section_type) || 'DoctorAccounts';
    // A sort order at the top level wins, even an empty one, because ?? passes over null and
    // undefined only. Otherwise the key inside the filters is lifted to the top level, and without
    // either the order is stored as an empty string.
    const sort = values.sort_options ?? values.filter_options?.sort_options?.key ?? '';
    const setting: UserSetting = {
      id: settingsId(request, section, clinic_id),
      user_id: settingsOwner(request, section),
      clinic_id: text(clinic_id),
      section_type: section,
      values: { ...values, sort_options: sort },
    };
    request.records.userSettings.add(setting);
    return { data: setting.values };
  },

  'GET api/v1/doctor-appointment-day-count': (request) => ({
    data: {
      total_appointments: booked(request).filter(
        ({ appointment_date }) => appointment_date === request.query.selected_date,
      ).length,
    },
  }),

  'GET api/v1/doctor-total-appointments': (request) => {
    const { year, month } = request.query;
    // The month may come without its zero: 2026 and 3 give '2026-03-', which matches the start of
    // dates such as 2026-03-18.
    const start = `${year}-${month.padStart(2, '0')}-`;
    const totals = new Map<string, number>();
    for (const { appointment_date } of booked(request)) {
      if (!appointment_date.startsWith(start)) continue;
      totals.set(appointment_date, (totals.get(appointment_date) ?? 0) + 1);
    }
    // Days without appointments are left out, and the rest stand in the order in which they were
    // first met, not by date.
    return {
      data: [...totals].map(([appointment_day, total_appointments]) => ({
        appointment_day,
        total_appointments,
      })),
    };
  },

  'POST doctor/get-all-procedures': (request) => {
    const clinicId = clinicOf(request)?.id ?? '';
    const doctorIds = doctorsOf(request, request.body.doctor_ids, clinicId);
    const names = request.records.services
      .where(
        ({ doctor_id, clinic_id, procedure_name }) =>
          procedure_name !== '' && clinic_id === clinicId && doctorIds.includes(doctor_id),
      )
      .map(({ procedure_name }) => procedure_name);
    // Two doctors may offer a procedure of the same name, which is listed once. The plain sort
    // puts capitals before small letters.
    return { response: 200, procedures: [...new Set(names)].sort() };
  },
} satisfies Operations;

/** Settings are the sender's own, whoever the request names. */
function settingsId(request: Request, section: unknown, clinicId: unknown): string {
  // Joins section, owner and clinic, as in 'DoctorAccounts 2011 610001'. Reading and saving both
  // depend on this form, so a change to it would leave settings already kept out of reach.
  return `${text(section)} ${settingsOwner(request, section)} ${text(clinicId)}`;
}

/** Those of the prescription editor are the doctor's, whoever writes for them. */
function settingsOwner(request: Request, section: unknown): string {
  if (section !== 'ePrescriptions') return request.caller.id;
  // Reading sends these fields in the query and saving sends them in the body. Merging the two
  // serves both, and the query wins where both have a field.
  const { user_id, clinic_id } = { ...request.body, ...request.query };
  return doctorOf(request, user_id, clinic_id).id;
}

/** A doctor's appointments in one place, without those that were cancelled. */
function booked(request: Request): Appointment[] {
  const { doctor_id, clinic_id } = request.query;
  // The filter below compares with the ids found here, not with those in the query, whose names
  // its parameters shadow.
  const { id } = accountOf(request, doctor_id, clinic_id);
  const clinicId = clinicOf(request, clinic_id)?.id ?? '';
  return request.records.appointments.where(
    ({ doctor_id, clinic_id, status }) =>
      doctor_id === id && clinic_id === clinicId && status !== 'cancelled',
  );
}
