import { addMinutes } from '../dates';
import { type Operations, only, type Request, refuse, text } from '../operation';
import { accountOf, appointmentOf, clinicOf, doctorOf } from '../reach';
import type { Appointment, UserSetting, Webinar } from '../records';
import { specializations } from '../specializations';
import { appointmentRecord } from '../views';

/** What the home of doctors and staff asks for beside the day's appointments. */
export const operations: Operations = {
  'POST doctor/get-upcoming-webinars': ({ records, caller, now }) => ({
    upcoming_webinar_list: records.webinars
      .where(({ starts_at }) => starts_at > now)
      .sort((one, other) => one.starts_at.localeCompare(other.starts_at))
      .map((webinar) => webinarRecord(webinar, caller.id)),
  }),

  'POST api/v1/specialty': ({ body }) => {
    const found = specializations.find(([, id]) => id === text(body.specialization_id));
    if (!found) return { data: [] };
    const [name, id] = found;
    return { data: [{ doctor_specialization_id: id, id, name, specialty_id: id }] };
  },

  /** The last consultation online, which the doctor may not have rated yet. */
  'POST doctor/check-last-consultation-feedback': ({ records, caller }) => {
    const last = records.appointments
      .where(
        ({ doctor_id, status, consultation_type }) =>
          doctor_id === caller.id && status === 'completed' && consultation_type < 3,
      )
      .reduce<Appointment | undefined>(
        (latest, each) => (latest && startOf(latest) > startOf(each) ? latest : each),
        undefined,
      );
    if (!last) return { feedback_provided: true, data: {} };
    const { id, patient_name, appointment_date } = appointmentRecord(records, last);
    return {
      feedback_provided: records.feedback
        .all()
        .some(({ appointment_id, from }) => appointment_id === id && from === 'doctor'),
      data: { appointment_id: id, patient_name, appointment_date },
    };
  },

  'POST patient/patient_consult_tracking': only(['doctor', 'patient'], (request) => {
    const appointment = appointmentOf(request, request.body.instant_consult_id);
    return { data: { appointment_data: appointmentRecord(request.records, appointment) } };
  }),

  'GET api/v1/clinic/get-user-settings': (request) => {
    const { section_type, clinic_id } = request.query;
    const kept = request.records.userSettings.get(settingsId(request, section_type, clinic_id));
    return { data: kept ? [{ id: kept.id, ...kept.values }] : [] };
  },

  /** The doctor accounts' filters come without a section, and their sort order among the filters. */
  'POST api/v1/clinic/user_settings': (request) => {
    const { section_type, clinic_id, user_id, ...values } = request.body;
    const section = text(section_type) || 'DoctorAccounts';
    const sort = values.sort_options ?? values.filter_options?.sort_options?.key ?? '';
    const setting: UserSetting = {
      id: settingsId(request, section, clinic_id),
      user_id: request.caller.id,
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
    const start = `${year}-${month.padStart(2, '0')}-`;
    const totals = new Map<string, number>();
    for (const { appointment_date } of booked(request)) {
      if (!appointment_date.startsWith(start)) continue;
      totals.set(appointment_date, (totals.get(appointment_date) ?? 0) + 1);
    }
    return {
      data: [...totals].map(([appointment_day, total_appointments]) => ({
        appointment_day,
        total_appointments,
      })),
    };
  },

  'POST doctor/get-all-procedures': (request) => {
    const clinicId = clinicOf(request)?.id ?? '';
    const doctorIds = [request.body.doctor_ids ?? []].flat().map((id) => doctorOf(request, id).id);
    const names = request.records.services
      .where(
        ({ doctor_id, clinic_id, procedure_name }) =>
          procedure_name !== '' && clinic_id === clinicId && doctorIds.includes(doctor_id),
      )
      .map(({ procedure_name }) => procedure_name);
    return { response: 200, procedures: [...new Set(names)].sort() };
  },

  /** Ends a consultation online that the doctor had left on hold. */
  'POST doctor/end-meeting': (request) => {
    const appointment = appointmentOf(request);
    if (appointment.status === 'completed') refuse(515, 'The consultation has ended already');
    if (appointment.status !== 'in progress') refuse(516, 'The consultation has not started');
    appointment.status = 'completed';
    const { now, caller } = request;
    appointment.journey.push({ action: 'consultation ended', at: now, by: caller.name });
    request.changed(appointment);
    return { message: 'The consultation has ended' };
  },
};

const startOf = ({ appointment_date, start_time }: Appointment) =>
  `${appointment_date} ${start_time}`;

const webinarRecord = (webinar: Webinar, doctorId: string) => ({
  webinar_id: webinar.id,
  webinar_title: webinar.title,
  description: webinar.description,
  webinar_link: '',
  webinar_start_date_time: `${webinar.starts_at}+05:30`,
  webinar_end_date_time: `${addMinutes(webinar.starts_at, webinar.minutes)}+05:30`,
  is_doctor_registered: webinar.registered_doctor_ids.includes(doctorId) ? 'True' : 'False',
  exclude_partial_doctors: webinar.exclude_partial_doctors ? 'True' : 'False',
});

/** Settings are the sender's own, whoever the request names. */
function settingsId({ caller }: Request, section: unknown, clinicId: unknown): string {
  return `${text(section)} ${caller.id} ${text(clinicId)}`;
}

/** A doctor's appointments in one place, without those that were cancelled. */
function booked(request: Request): Appointment[] {
  const { doctor_id, clinic_id } = request.query;
  const { id } = accountOf(request, doctor_id, clinic_id);
  const clinicId = clinicOf(request, clinic_id)?.id ?? '';
  return request.records.appointments.where(
    ({ doctor_id, clinic_id, status }) =>
      doctor_id === id && clinic_id === clinicId && status !== 'cancelled',
  );
}
