import { holdsName } from '@/core/text';
import { getDateFormattedDDthMMMYYYY, getFormattedDateFullMonthYear } from '@/core/time/dates';
import { toMoment } from '@/core/time/india';

export interface SavedTemplate {
  template_id?: string;
  template_name: string;
  created_at?: string;
}

export interface RxTemplateEntry extends SavedTemplate {
  label: string;
  date: string;
  /** Sent in place of a missing `template_id`. */
  prescription_id?: string;
  appointment_id?: string;
  status?: string;
}

interface PastAppointment {
  appointment_id: string;
  prescription_id: string;
  appointment_date?: string;
  appointment_end_date_time?: string;
  appointment_type?: string;
  consultation_type?: string;
  procedure_name?: string;
  patient_name?: string;
}

export interface PastAppointments {
  /** Those whose prescription was shared. */
  past_appointments?: PastAppointment[];
  past_saved_appointments?: PastAppointment[];
}

export interface PastConsultationEntry {
  label: string;
  /** With the dash that joins it to the label. */
  patientName: string;
  consultationType: string;
  procedureName: string;
  appointment_id: string;
  prescription_id: string;
  status: 'shared' | 'saved';
}

/** Only to sort by: the offset is the same for all. */
const timeOf = (text?: string | null) => toMoment((text ?? '').split('+')[0]).getTime() || 0;

/** The newest first. */
export const templateEntries = (templates: SavedTemplate[]): RxTemplateEntry[] =>
  templates
    .map((template) => ({
      ...template,
      label: template.template_name ?? '',
      date: getFormattedDateFullMonthYear(template.created_at),
    }))
    .sort((one, other) => timeOf(other.created_at) - timeOf(one.created_at));

export const templatesNamed = (templates: RxTemplateEntry[], text: string): RxTemplateEntry[] =>
  templates.filter(({ label }) => holdsName(label, text));

/** The latest first. */
export function pastConsultations(reply: PastAppointments): PastConsultationEntry[] {
  const marked = (status: 'shared' | 'saved', visits?: PastAppointment[]) =>
    (visits ?? []).map((visit) => ({
      visit,
      status,
      end: timeOf(visit.appointment_end_date_time),
    }));
  return [
    ...marked('shared', reply.past_appointments),
    ...marked('saved', reply.past_saved_appointments),
  ]
    .sort((one, other) => other.end - one.end)
    .map(({ visit, status }) => {
      const kind = visit.appointment_type || visit.consultation_type || '';
      return {
        label: visit.appointment_date ? getDateFormattedDDthMMMYYYY(visit.appointment_date) : '',
        patientName: ` - ${visit.patient_name ?? ''}`,
        consultationType: kind.toLowerCase() === 'online' ? 'Online Consultation' : kind,
        procedureName: visit.procedure_name || visit.consultation_type || '',
        appointment_id: visit.appointment_id,
        prescription_id: visit.prescription_id,
        status,
      };
    });
}
