import { daysBetween } from '../dates';
import { type Operations, type Request, refuse, text } from '../operation';
import { appointmentOf } from '../reach';
import {
  type Appointment,
  blankSections,
  type PatientAccount,
  type PrescribedDrug,
  type Prescription,
  type PrescriptionSections,
  type Vitals,
} from '../records';
import { catalogueId, drugChoices, vaccineGroups } from '../vocabulary';

/** Writing a prescription, in either editor, and the vitals beside it. */
export const operations: Operations = {
  'POST api/v1/prescription': (request) => {
    const appointment = appointmentOf(request);
    if (appointment.prescription) refuse(409, 'This appointment has a prescription already');
    const { id } = begin(request, appointment);
    request.changed(appointment);
    const { doctor_specialization } = textual(request, appointment);
    return { data: { prescription_id: id, obstetric_details: {}, doctor_specialization } };
  },

  'POST api/v1/doctor/edit-prescription': (request) => {
    const appointment = appointmentOf(request);
    if (!appointment.prescription) refuse(511, 'No prescription has been saved');
    return { prescription_data: { textual: textual(request, appointment) } };
  },

  'PUT api/v1/update-prescription/:prescription_id': (request) => {
    const { appointment, prescription } = prescriptionOf(request);
    const { body } = request;
    for (const name of Object.keys(blankSections()) as (keyof PrescriptionSections)[]) {
      if (body[name] !== undefined) prescription.sections[name] = body[name] as never;
    }
    if (body.prescription_status === 'edited') prescription.status = 'edited';
    request.changed(appointment);
    return { message: 'Prescription saved successfully' };
  },

  /** The newest drug comes first. */
  'GET api/v1/prescription/:prescription_id/get-medications': (request) => ({
    medications: prescriptionOf(request).prescription.drugs.map(drugRow).reverse(),
    ...drugChoices,
  }),

  /** Rows with an id change a drug, the others add one. A template's take the place of all. */
  'PUT api/v1/prescription/:prescription_id/medications': (request) => {
    const { appointment, prescription } = prescriptionOf(request);
    const { data = [], template_selected } = request.body;
    const before = template_selected ? [] : prescription.drugs;
    const sent: PrescribedDrug[] = data.map((row: Record<string, any>) => {
      const known = before.find(({ id }) => id === text(row.id));
      return { ...drugOf(row, request), id: known?.id ?? request.records.newId() };
    });
    const ids = new Set(sent.map(({ id }) => id));
    prescription.drugs = [...before.filter(({ id }) => !ids.has(id)), ...sent];
    request.changed(appointment);
    return { data: sent.map(drugRow), message: 'Drugs saved successfully' };
  },

  'GET api/v1/prescription/:prescription_id/vaccine_chart': (request) => ({
    vaccine_notes: prescriptionOf(request).prescription.sections.vaccine_notes,
    vaccine_chart: {},
  }),

  'POST doctor/v1/get-vaccine-data': (request) => {
    prescriptionOf(request, request.body.prescriptionId);
    return { data: vaccineGroups };
  },

  'POST api/v1/get-erx-patient-details': (request) => {
    const { patient_name, patient_age, patient_gender, patient_dob } = textual(
      request,
      appointmentOf(request),
    );
    return { data: { patient_name, patient_age, patient_gender, patient_dob } };
  },

  /** Fields that aren't sent stay as they are. */
  'POST api/v1/doctor/add-edit-vitals': (request) => {
    const appointment = appointmentOf(request);
    const { appointment_id, user_id, user_type, ...vitals } = request.body;
    const isBlank = Object.entries(vitals).every(
      ([name, value]) => name.endsWith('_unit') || !value,
    );
    if (appointment.vitals || !isBlank) {
      appointment.vitals = { ...appointment.vitals, ...(vitals as Vitals) };
      request.changed(appointment);
    }
    return { message: 'Vitals saved successfully' };
  },

  /** The older editor sends the whole prescription at once. */
  'POST doctor/add-edit-e-prescription': (request) => {
    const { body } = request;
    const appointment = appointmentOf(request);
    const prescription = appointment.prescription ?? begin(request, appointment);
    const { sections } = prescription;
    const terms = (value: unknown, separator: string) =>
      text(value)
        .split(separator)
        .filter((title) => title.trim())
        .map((title) => ({ title, description: '' }));
    Object.assign(sections, {
      chief_complaints: terms(body.complaints, '<br>'),
      doctor_diagnosis: terms(body.diagnosis, '<br>'),
      suggested_investigations_extended: terms(body.suggested_investigations, '\n'),
      relevance_history: text(body.relevance_history),
      lab_results: body.lab_results ?? [],
      doctor_notes: text(body.doctor_notes),
    });
    prescription.drugs = (body.medication ?? []).map((row: Record<string, any>, index: number) => ({
      ...drugOf({ ...row, instructions: row.instruction, drug_master_id: row.drug_id }, request),
      id: prescription.drugs[index]?.id ?? request.records.newId(),
    }));
    appointment.follow_up_date = text(body.follow_up_date);
    if (body.prescription_status) prescription.status = body.prescription_status;
    request.changed(appointment);
    return { message: 'Prescription saved successfully' };
  },
};

function begin({ records, now }: Request, appointment: Appointment): Prescription {
  appointment.prescription = {
    id: records.newId(),
    status: 'created',
    created_at: now,
    drugs: [],
    sections: blankSections(),
    key: '',
  };
  return appointment.prescription;
}

/** The prescription that a request names, if the caller may have its appointment. */
function prescriptionOf(request: Request, id: unknown = request.values.prescription_id) {
  const holder = request.records.appointments.find(
    ({ prescription }) => prescription?.id === text(id),
  );
  if (!holder?.prescription) refuse(404, 'Prescription not found');
  return { appointment: appointmentOf(request, holder.id), prescription: holder.prescription };
}

/** A prescription with what its page says about patient and doctor. */
function textual({ records, today }: Request, appointment: Appointment) {
  const patient = records.patientAccounts.get(appointment.patient_account_id)!;
  const { prescription } = appointment;
  return {
    ...prescription?.sections,
    prescription_id: prescription?.id ?? '',
    medications: prescription?.drugs.map(drugRow) ?? [],
    follow_up_date: appointment.follow_up_date,
    patient_name: patient.patient_name,
    patient_gender: patient.patient_gender,
    patient_dob: patient.patient_dob,
    patient_age: patient.patient_age || ageText(patient, today),
    doctor_specialization: records.doctors.get(appointment.doctor_id)!.specialization,
  };
}

function ageText({ patient_dob }: PatientAccount, today: string): string {
  if (!patient_dob) return '';
  const [year, month] = patient_dob.split('-').map(Number);
  const [thisYear, thisMonth] = today.split('-').map(Number);
  const isBefore = today.slice(8) < patient_dob.slice(8);
  const months = (thisYear - year) * 12 + thisMonth - month - (isBefore ? 1 : 0);
  const reached = new Date(Date.UTC(year, month - 1 + months, Number(patient_dob.slice(8))));
  const days = daysBetween(reached.toISOString().slice(0, 10), today);
  return `${Math.floor(months / 12)} years ${months % 12} months ${Math.max(0, days)} days`;
}

const drugRow = (drug: PrescribedDrug) => ({
  ...drug,
  frequency: `${drug.frequency_extended.title},${drug.frequency_extended.details}`,
  frequency_slug: drug.frequency_extended.slug,
  deleted_at: drug.deleted_at || null,
});

function drugOf(row: Record<string, any>, { now }: Request): Omit<PrescribedDrug, 'id'> {
  const [title, ...details] = text(row.frequency).split(',');
  return {
    drug: text(row.drug),
    frequency_extended: row.frequency_extended ?? { title, details: details.join(','), slug: '' },
    duration: text(row.duration),
    duration_slug: text(row.duration_slug),
    quantity: row.quantity ?? null,
    unit: row.unit ?? null,
    instructions: text(row.instructions),
    instructions_slug: text(row.instructions_slug),
    drug_master_id: text(row.drug_master_id) || catalogueId(text(row.drug)),
    knowledge_base_drug_id: row.knowledge_base_drug_id ?? null,
    knowledge_base_drug_instruction_id: row.knowledge_base_drug_instruction_id ?? null,
    deleted_at: row.deleted_at ? now : '',
  };
}
