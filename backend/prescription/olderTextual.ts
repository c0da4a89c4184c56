import { doseText } from '../../app/screens/prescription/drugText';
import { twelveHours } from '../dates';
import { type Request, text } from '../operation';
import { guardianOf } from '../people/deskPatients';
import type { Appointment, PrescriptionSections } from '../records';
import { appointmentRecord } from '../views';
import { textual } from './prescriptionViews';

export interface WrittenTerm {
  title: string;
  description?: unknown;
}

/** A finding may be described without a term. */
export const termText = ({ title, description }: WrittenTerm): string => title || text(description);

const joined = (terms: WrittenTerm[] = [], separator = '<br>') =>
  terms.map(termText).join(separator);

const histories = {
  past_medical_history: 'Medical History',
  family_history: 'Family History',
  menstrual_history: 'Menstrual History',
  lifestyle_history: 'Lifestyle History',
} as const;

/** The words of the sections that only the editor of sections has, for a reader without an editor. */
export function readableTexts(sections: PrescriptionSections) {
  const patientHistory = Object.entries(histories).flatMap(([name, heading]) => {
    const terms = sections[name as keyof typeof histories];
    return terms.length ? `${heading}: ${joined(terms, ', ')}` : [];
  });
  const diagnoses = sections.doctor_diagnosis.map(({ title, description }) =>
    [title, description].filter(Boolean).join(': '),
  );
  const findings = sections.examinations.map(({ title, description }) =>
    title
      ? { test: title, instruction: text(description) }
      : { test: text(description), instruction: '' },
  );
  return {
    diagnosis: diagnoses.join('<br>'),
    relevance_history: [sections.relevance_history, ...patientHistory].filter(Boolean).join('\n'),
    lab_results: [...sections.lab_results, ...findings],
  };
}

/** A prescription in the words of both editors. The doctor's notes are for the practice alone. */
export function olderTextual(request: Request, appointment: Appointment) {
  const { doctor_notes, medications, ...current } = textual(request, appointment);
  const { patient_id, procedure_name } = appointmentRecord(request.records, appointment);
  const drugs = medications.filter(({ deleted_at }) => !deleted_at);
  return {
    ...current,
    ...(['doctor', 'partial', 'staff'].includes(request.caller.role) && { doctor_notes }),
    medications: drugs,
    appointment_id: appointment.id,
    appointment_date: appointment.appointment_date,
    start_time: twelveHours(appointment.start_time),
    end_time: twelveHours(appointment.end_time),
    consultation_type: String(appointment.consultation_type),
    procedure_name,
    patient_id,
    ...guardianOf(request.records.patientAccounts.get(appointment.patient_account_id)!),
    complaints: joined(current.chief_complaints),
    diagnosis: joined(current.doctor_diagnosis),
    suggested_investigations: joined(
      [
        ...(current.suggested_investigations_extended ?? []),
        ...(current.suggested_investigations_description ?? []),
      ],
      '\n',
    ),
    drug_info: drugs.map((row) => ({
      drug_name: row.drug,
      drug_master_id: row.drug_master_id,
      frequency: doseText(row),
      duration: row.duration,
      instruction: row.instructions,
    })),
  };
}
