import { startOf } from '../dates';
import type { Operations } from '../operation';
import { prescriptionOf } from '../prescription/prescriptionViews';
import { reachesAppointment } from '../reach';

const PAGE = 10;

export const operations = {
  /** What this doctor has noted at the patient's earlier visits, the latest first. Pages count from 1. */
  'GET api/v1/prescription/:prescription_id/prescription-notes': (request) => {
    const { records, caller, query } = request;
    const { appointment: present } = prescriptionOf(request);
    const notes = records.appointments
      .where(
        (visit) =>
          visit.patient_account_id === present.patient_account_id &&
          visit.doctor_id === present.doctor_id &&
          startOf(visit) < startOf(present) &&
          reachesAppointment(records, caller, visit),
      )
      .map((visit) => ({
        created_at: startOf(visit),
        doctor_notes: visit.prescription?.sections.doctor_notes ?? '',
      }))
      .filter(({ doctor_notes }) => doctor_notes)
      .sort((one, other) => other.created_at.localeCompare(one.created_at));
    const start = (Math.max(1, Number(query.page_no) || 1) - 1) * PAGE;
    return { data: notes.slice(start, start + PAGE), total_count: notes.length };
  },
} satisfies Operations;
