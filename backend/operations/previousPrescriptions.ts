import { type Operations, only, type Request, refuse, text } from '../operation';
import { olderTextual } from '../prescription/olderTextual';
import { prescriptionOf } from '../prescription/prescriptionViews';
import { appointmentOf, reachesAppointment } from '../reach';
import type { Appointment } from '../records';
import { appointmentRecord } from '../views';

const NONE = 511;

/** Prescriptions that an editor opens again, or starts another from. */
export const operations = {
  'POST user/view-prescription-rev2': only(['doctor', 'partial', 'staff'], (request) => {
    const appointment = appointmentOf(request);
    if (appointment.prescription?.id !== text(request.body.prescription_id)) {
      refuse(NONE, 'No prescription has been saved');
    }
    return { prescription_data: { textual: olderTextual(request, appointment) } };
  }),

  /** The same person's other visits to the same doctor, whatever the body says of either. */
  'POST doctor/get-prescription-previous-list': (request) => {
    const { records, caller } = request;
    const open = appointmentOf(request);
    const visits = records.appointments.where(
      (visit) =>
        visit !== open &&
        visit.prescription !== null &&
        visit.patient_account_id === open.patient_account_id &&
        visit.doctor_id === open.doctor_id &&
        reachesAppointment(records, caller, visit),
    );
    if (visits.length === 0) refuse(NONE, 'No prescription found');
    const shared = visits.filter(({ prescription }) => prescription?.status === 'shared');
    const saved = visits.filter((visit) => !shared.includes(visit));
    return {
      prescription_data: shared.map((visit) => ({ textual: olderTextual(request, visit) })),
      past_appointments: shared.map((visit) => listed(request, visit)),
      past_saved_appointments: saved.map((visit) => listed(request, visit)),
    };
  },

  'POST doctor/get-prescription-previous-rev1': (request) => {
    const { appointment } = prescriptionOf(request, text(request.body.prescription_id));
    return { prescription_data: { textual: olderTextual(request, appointment) } };
  },
} satisfies Operations;

function listed({ records }: Request, visit: Appointment) {
  const record = appointmentRecord(records, visit);
  return {
    appointment_id: record.appointment_id,
    prescription_id: record.prescription_id,
    appointment_date: record.appointment_date,
    appointment_end_date_time: record.appointment_end_date_time,
    appointment_type: record.appointment_type,
    consultation_type: record.consultation_type,
    procedure_name: record.procedure_name,
    patient_name: record.patient_name,
  };
}
