/*
 * Gives an appointment its medical side: vitals, a prescription, and documents whose PDF files can
 * be opened. `addClinicalRecord` reads the status and the journey, fills the appointment in place
 * and, for a shared prescription, freezes what was given and stores a file for it. `addDocument`
 * registers a file and lists it in the appointment under the same key, so the two must stay in
 * step. File contents are functions, so the PDFs are made when asked for and not while seeding.
 */
import { addDays } from '../dates';
import { textPdf } from '../http/textPdf';
import { asItStands, notOnOlderPage } from '../prescription/prescriptionViews';
import { catalogueId } from '../prescription/vocabulary';
import {
  type Appointment,
  type AppointmentDocument,
  blankSections,
  type PrescribedDrug,
  type Vitals,
} from '../records';
import { type Illness, illnesses, reports } from './texts';
import type { World } from './world';

/** Vitals and the prescription of a visit that took place or is taking place. */
export function addClinicalRecord(world: World, appointment: Appointment): void {
  const { random } = world;
  const { status, journey } = appointment;
  // A patient who has at least checked in may have vitals. Confirmed, cancelled and missed visits
  // get nothing.
  if (status !== 'completed' && status !== 'in progress' && status !== 'checked in') return;
  if (random.chance(0.6)) appointment.vitals = vitals(world);

  const ended = journey.find(({ action }) => action === 'consultation ended');
  // A prescription needs a consultation that has ended, since its moment and its author come from
  // that entry. About one ended visit in ten goes without.
  if (!ended || random.chance(0.1)) return;
  const illness = random.pick(illnesses);
  const isShared = random.chance(0.85);
  const id = world.records.newId();
  // The numbers of the drugs extend the id of the prescription, "<id>-1" being the first. The key
  // stays empty unless the prescription is shared, because only then is a file stored under it.
  appointment.prescription = {
    id,
    status: isShared ? 'shared' : 'created',
    created_at: ended.at,
    drugs: illness.drugs.map((drug, index) => prescribed(`${id}-${index + 1}`, drug)),
    sections: {
      ...blankSections(),
      chief_complaints: illness.complaints.map((title) => ({ title })),
      doctor_diagnosis: [{ title: illness.diagnosis, description: '' }],
      suggested_investigations_extended: illness.investigations.map((title) => ({ title })),
      suggested_investigations_description: [{ title: illness.advice }],
    },
    key: isShared ? `prescriptions/${id}/prescription.pdf` : '',
  };
  if (isShared) {
    appointment.prescription.shares = [{ key: appointment.prescription.key, at: ended.at }];
    // Appended with the moment at which the consultation ended, so the `changed_at` set in `book`
    // still matches the last entry.
    journey.push({ action: 'prescription shared', at: ended.at, by: ended.by });
  }
  if (random.chance(0.3)) {
    appointment.follow_up_date = addDays(appointment.appointment_date, random.pick([7, 14, 30]));
  }
  if (isShared) {
    // Comes after the follow-up date has been drawn, so the appointment passed in already carries
    // it. The result must be set before the next call, which stores nothing without it.
    appointment.prescription.given = asItStands(
      appointment.prescription,
      appointment,
      notOnOlderPage,
    );
    storePrescription(world, appointment);
  }
}

export function prescribed(id: string, drug: Illness['drugs'][number]): PrescribedDrug {
  // The dose is one text that is cut at spaces, and only the first two parts are used: "1 tablet"
  // becomes the quantity 1 and the unit "tablet". A first part that is no number would give NaN.
  // Five days become "5 Days" for display and "5_days" as the slug.
  const [name, dose, title, days, instructions] = drug;
  const [quantity, unit] = dose.split(' ');
  return {
    id,
    drug: name,
    frequency_extended: { title, details: '', slug: '' },
    duration: `${days} Days`,
    duration_slug: `${days}_days`,
    quantity: Number(quantity),
    unit,
    instructions,
    instructions_slug: instructions,
    drug_master_id: catalogueId(name),
    knowledge_base_drug_id: null,
    knowledge_base_drug_instruction_id: null,
    deleted_at: '',
  };
}

/** What the patient brought along, and now and then a prescription on paper. */
export function addPatientDocuments(world: World, appointment: Appointment): void {
  const { random, records } = world;
  const patient = records.patientAccounts.get(appointment.patient_account_id)!;
  if (random.chance(0.3)) {
    for (const title of random.some(reports, random.between(1, 2))) {
      addDocument(world, appointment, { kind: 'patient', title, by: patient.patient_name });
    }
  }
  if (appointment.status === 'completed' && random.chance(0.08)) {
    // In a completed visit the last entry is the end of the consultation or the invoice, and both
    // carry the name of the doctor. A completed visit has such an entry, so the assertion holds.
    const doctor = appointment.journey.at(-1)!.by;
    const title = 'Prescription on paper.pdf';
    addDocument(world, appointment, { kind: 'manual prescription', title, by: doctor });
  }
}

export function addDocument(
  { records, random }: World,
  appointment: Appointment,
  { kind, title, by }: { kind: AppointmentDocument['kind']; title: string; by: string },
): void {
  const id = kind === 'booking' ? `BOOKING_DOC_${records.newId()}` : records.newId();
  // Spaces in the title become dashes, so "Diet chart.pdf" ends up as
  // "documents/<id>/Diet-chart.pdf". The id in the path keeps documents with the same title apart.
  const key = `documents/${id}/${title.replace(/ /g, '-')}`;
  const { appointment_date, patient_account_id } = appointment;
  records.files.add({
    id: key,
    type: 'application/pdf',
    // The name of the patient is looked up when the file is opened, whereas the date is the one
    // the appointment had when the document was added.
    content: () => {
      const patient = records.patientAccounts.get(patient_account_id);
      return textPdf(title.replace('.pdf', ''), [
        `Patient: ${patient?.patient_name}`,
        `Date: ${appointment_date}`,
        'All values are within the usual range.',
      ]);
    },
  });
  // `file_size` is an invented text such as "2.47" and says nothing about the real length of the
  // PDF. The second draw starts at 10 to fill both decimals. The document counts as uploaded at
  // the first journey entry, the booking.
  appointment.documents.push({
    id,
    kind,
    title,
    key,
    file_size: `${random.between(0, 3)}.${random.between(10, 99)}`,
    created_at: appointment.journey[0].at,
    uploader_name: by,
    ...(kind === 'manual prescription' && { prescription_status: 'shared' }),
  });
}

function storePrescription({ records }: World, appointment: Appointment): void {
  const { prescription, doctor_id, patient_account_id, appointment_date } = appointment;
  const given = prescription?.given;
  if (!given) return;
  records.files.add({
    id: prescription.key,
    type: 'application/pdf',
    // Prints from `given`, the version handed to the patient, so giving the appointment another
    // prescription later does not change this file. Doctor and patient are looked up on opening.
    // Deleted drugs are skipped, and the line for investigations is dropped when there are none.
    content: () => {
      const doctor = records.doctors.get(doctor_id)!;
      const { drugs, sections } = given;
      const titles = (terms: { title: string }[]) => terms.map(({ title }) => title).join(', ');
      const investigations = titles(sections.suggested_investigations_extended);
      return textPdf(`Dr. ${doctor.first_name} ${doctor.last_name}`, [
        `${doctor.degree}, ${doctor.specialization}`,
        `Patient: ${records.patientAccounts.get(patient_account_id)?.patient_name}`,
        `Date: ${appointment_date}`,
        '',
        `Complaints: ${titles(sections.chief_complaints)}`,
        `Diagnosis: ${titles(sections.doctor_diagnosis)}`,
        '',
        ...drugs
          .filter(({ deleted_at }) => !deleted_at)
          .map(({ drug, quantity, unit, frequency_extended, duration, instructions }) =>
            [drug, `${quantity} ${unit}`, frequency_extended.title, duration, instructions].join(
              '   ',
            ),
          ),
        '',
        ...(investigations ? [`Investigations: ${investigations}`] : []),
        titles(sections.suggested_investigations_description),
      ]);
    },
  });
}

function vitals({ random }: World): Vitals {
  // The temperature is drawn in tenths and divided, so 986 becomes 98.6. An empty text marks a
  // value that was not measured, as glucose is in the larger part of the cases.
  return {
    weight: random.between(45, 95),
    height: random.between(148, 186),
    bp_systolic: random.between(108, 152),
    bp_diastolic: random.between(68, 94),
    temperature: random.between(974, 1012) / 10,
    spo2: random.between(95, 99),
    random_glucose: random.chance(0.4) ? random.between(88, 210) : '',
    pulse_rate: random.between(62, 98),
    respiration_rate: random.between(14, 20),
    lmp: '',
  };
}
