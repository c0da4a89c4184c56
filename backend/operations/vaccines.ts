import type { VaccineRecord } from '../../app/screens/prescription/types';
import type { vaccineBody } from '../../app/screens/prescription-sections/vaccines/entry';
import { calendarDay } from '../dates';
import { type Operations, type Request, refuse, text } from '../operation';
import { prescriptionOf } from '../prescription/prescriptionViews';
import { brandsOf, chartOf, groupOf, masterVaccines } from '../prescription/vaccines';
import { appointmentOf, reachesAppointment } from '../reach';
import type { Vaccination } from '../records';

type Given = ReturnType<typeof vaccineBody>;

/** A patient's vaccine chart, which goes on from one prescription to the next. */
export const operations = {
  'POST doctor/v1/get-vaccine-data': (request) => {
    const { appointment } = prescriptionOf(request, request.body.prescriptionId);
    return { data: chartOf(request.records, appointment.patient_account_id) };
  },

  /** The vaccines that were given in this prescription, by group. */
  'GET api/v1/prescription/:prescription_id/vaccine_chart': (request) => {
    const { appointment, prescription } = prescriptionOf(request);
    const given = chartOf(request.records, appointment.patient_account_id).flatMap((group) => {
      const own = group.vaccines?.filter((one) => one.prescription_id === prescription.id);
      return own?.length ? [[group.title, own]] : [];
    });
    const { vaccine_notes } = prescription.sections;
    const vaccine_chart: Record<string, VaccineRecord[]> = Object.fromEntries(given);
    return { vaccine_notes, vaccine_chart };
  },

  'POST doctor/v1/get_vaccine_brand_name': ({ body }) => {
    const category_id = text(body.vaccine_category_id);
    return { data: category_id ? [{ category_id, vaccine: brandsOf(category_id) }] : [] };
  },

  'POST api/v1/create_pre_vaccine': (request: Request<Given>) => {
    const vaccine = masterVaccines.find((one) => one.vaccine_id === text(request.body.vaccine_id));
    return record(request, vaccine ?? refuse(404, 'Vaccine not found'));
  },

  /** Without a vaccine's id it adds one to the chart. */
  'POST api/v1/create_custom_pre_vaccine': (request: Request<Given>) => {
    const { records, body } = request;
    const { appointment } = prescriptionOf(request, body.prescription_id);
    const chart = chartOf(records, appointment.patient_account_id);
    if (text(body.vaccine_id)) {
      const known = entryOf(request, appointment.patient_account_id, text(body.vaccine_id));
      return record(request, known?.custom_vaccine ? known : refuse(404, 'Vaccine not found'));
    }
    const name = text(body.vaccine_name) || refuse(400, 'The name of the vaccine is missing');
    const group = groupOf(text(body.master_vaccine_schedule_id));
    const listed = chart.find(({ title }) => title === group.title)?.vaccines ?? [];
    if (listed.some((one) => one.name.toLowerCase() === name.toLowerCase())) {
      refuse(409, `${name} is in this group already`);
    }
    const vaccine_id = records.newId();
    return record(request, { vaccine_id, schedule_id: group.id, name, custom_vaccine: true });
  },

  /** A dose that was given is taken back only by those who may change its prescription. */
  'POST api/v1/delete_pre_vaccine': (
    request: Request<{ prescription_vaccination_id: VaccineRecord['prescription_vaccination_id'] }>,
  ) => {
    const { records, caller, body } = request;
    const entry = records.vaccinations.get(text(body.prescription_vaccination_id));
    if (!entry) refuse(404, 'Vaccine not found');
    if (entry.vaccinated_date) prescriptionOf(request, entry.prescription_id);
    const visit = records.appointments.find(
      (one) =>
        one.patient_account_id === entry.patient_account_id &&
        reachesAppointment(records, caller, one),
    );
    if (!visit) refuse(403, 'You do not have access to this patient');
    records.vaccinations.remove(entry.id);
    return { message: 'Vaccine deleted successfully' };
  },

  /** The day comes as DD-MM-YYYY. A patient's newest reminder takes the place of the one before. */
  'POST api/v1/create_cron_schedule': (request) => {
    const { records, body } = request;
    const { id: appointment_id, patient_account_id: id } = appointmentOf(request);
    const due_date = calendarDay(text(body.due_date).split('-').reverse().join('-'));
    const vaccines = [body.vaccines ?? []].flat().map(text);
    if (!due_date || vaccines.length === 0) refuse(400, 'A reminder needs a day and its vaccines');
    records.vaccineReminders.add({ id, appointment_id, due_date, vaccines });
    return { message: 'Reminder scheduled' };
  },
} satisfies Operations;

const entryOf = ({ records }: Request, accountId: string, vaccineId: string) =>
  records.vaccinations.find(
    (one) => one.patient_account_id === accountId && one.vaccine_id === vaccineId,
  );

const dayIn = (value: unknown) =>
  text(value) && (calendarDay(text(value)) || refuse(400, 'This is no date'));

type Vaccine = Pick<Vaccination, 'vaccine_id' | 'schedule_id' | 'name' | 'custom_vaccine'>;

/** A patient has one entry for each vaccine. */
function record(
  request: Request<Given>,
  { vaccine_id, schedule_id, name, custom_vaccine }: Vaccine,
) {
  const { records, body } = request;
  const { appointment, prescription } = prescriptionOf(request, body.prescription_id);
  const { patient_account_id } = appointment;
  const before = entryOf(request, patient_account_id, vaccine_id);
  if (before?.vaccinated_date && before.prescription_id !== prescription.id) {
    refuse(409, `${name} was given at another visit`);
  }
  records.vaccinations.add({
    id: before?.id ?? records.newId(),
    patient_account_id,
    prescription_id: prescription.id,
    vaccine_id,
    schedule_id,
    name,
    custom_vaccine,
    vaccine_brand_name: text(body.vaccine_brand_name),
    master_vaccine_brand_id: text(body.master_vaccine_brand_id),
    scheduled_date: dayIn(body.scheduled_date),
    vaccinated_date: dayIn(body.vaccinated_date),
    height: text(body.height),
    height_unit: text(body.height_unit),
    weight: text(body.weight),
    weight_unit: text(body.weight_unit),
    head_circumference: text(body.head_circumference),
  });
  request.changed(appointment);
  return { message: 'Vaccine saved successfully' };
}
