import { addDays } from '../dates';
import type { Appointment, AppointmentDocument, Vitals } from '../records';
import { textPdf } from '../textPdf';
import { illnesses, reports } from './texts';
import type { World } from './world';

/** Vitals and the prescription of a visit that took place or is taking place. */
export function addClinicalRecord(world: World, appointment: Appointment): void {
  const { random } = world;
  const { status, journey } = appointment;
  if (status !== 'completed' && status !== 'in progress' && status !== 'checked in') return;
  if (random.chance(0.6)) appointment.vitals = vitals(world);

  const ended = journey.find(({ action }) => action === 'consultation ended');
  if (!ended || random.chance(0.1)) return;
  const illness = random.pick(illnesses);
  const isShared = random.chance(0.85);
  const id = world.records.newId();
  appointment.prescription = {
    id,
    status: isShared ? 'shared' : 'created',
    created_at: ended.at,
    complaints: illness.complaints,
    diagnosis: [illness.diagnosis],
    drugs: illness.drugs.map(([name, dose, frequency, days, instruction]) => ({
      name,
      dose,
      frequency,
      days,
      instruction,
    })),
    investigations: illness.investigations,
    advice: illness.advice,
    key: isShared ? `prescriptions/${id}/prescription.pdf` : '',
  };
  if (isShared) {
    journey.push({ action: 'prescription shared', at: ended.at, by: ended.by });
    storePrescription(world, appointment);
  }
  if (random.chance(0.3)) {
    appointment.follow_up_date = addDays(appointment.appointment_date, random.pick([7, 14, 30]));
  }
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
  const key = `documents/${id}/${title.replace(/ /g, '-')}`;
  const { appointment_date, patient_account_id } = appointment;
  records.files.add({
    id: key,
    type: 'application/pdf',
    content: () => {
      const patient = records.patientAccounts.get(patient_account_id);
      return textPdf(title.replace('.pdf', ''), [
        `Patient: ${patient?.patient_name}`,
        `Date: ${appointment_date}`,
        'All values are within the usual range.',
      ]);
    },
  });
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
  if (!prescription) return;
  records.files.add({
    id: prescription.key,
    type: 'application/pdf',
    content: () => {
      const doctor = records.doctors.get(doctor_id)!;
      const { complaints, diagnosis, drugs, investigations, advice } = prescription;
      return textPdf(`Dr. ${doctor.first_name} ${doctor.last_name}`, [
        `${doctor.degree}, ${doctor.specialization}`,
        `Patient: ${records.patientAccounts.get(patient_account_id)?.patient_name}`,
        `Date: ${appointment_date}`,
        '',
        `Complaints: ${complaints.join(', ')}`,
        `Diagnosis: ${diagnosis.join(', ')}`,
        '',
        ...drugs.map((drug) =>
          [drug.name, drug.dose, drug.frequency, `${drug.days} days`, drug.instruction].join('   '),
        ),
        '',
        ...(investigations.length ? [`Investigations: ${investigations.join(', ')}`] : []),
        advice,
      ]);
    },
  });
}

function vitals({ random }: World): Vitals {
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
