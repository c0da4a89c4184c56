import { type Operations, only, type Request, refuse } from '../operation';
import { historyPage, pageOf, registerOf, registerRow, visitsOf } from '../people/register';

/** The register of a practice's patients, and each patient's record and history. */
export const operations = {
  'POST doctor/view-patient-appointments-rev1': listPatients,
  'POST doctor/view-patient-appointments-rev2': listPatients,
  'POST staff/view-patient-appointments-rev1': listPatients,
  'POST clinic/my-patients': listPatients,

  'POST doctor/appointments': historyPage,

  'POST user/get-patient-account-info': only(['doctor', 'partial', 'staff'], (request) => {
    const visits = visitsOf(request);
    if (visits.length === 0) refuse(404, 'Patient not found');
    const row = registerRow(request, visits);
    return {
      patient_name: row.patient_name,
      patient_phone: row.patient_phone_no,
      patient_gender: row.patient_gender,
      patient_dob: row.patient_dob,
      patient_address: row.patient_address,
      email: row.patient_email,
      formatted_uhid: row.formatted_uhid,
      upcoming_appointment: row.upcoming_appointment_date
        ? {
            appointment_date: row.upcoming_appointment_date,
            start_time: row.upcoming_appointment_start_time,
            end_time: row.upcoming_appointment_end_time,
            appointment_type: row.upcoming_appointment_type,
            consultation_type: row.upcoming_appointment_consultation_type,
            procedure_name: row.upcoming_appointment_procedure_name,
          }
        : {},
    };
  }),
} satisfies Operations;

function listPatients(request: Request) {
  const patients = registerOf(request, request.body);
  if (patients.length === 0) refuse(400, 'No patients found');
  return { result: pageOf(patients, request.body).map((visits) => registerRow(request, visits)) };
}
