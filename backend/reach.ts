import { type Caller, type Request, refuse, text } from './operation';
import type { Appointment, Clinic, Doctor, Records } from './records';

/** What a caller may see and change. Every operation that takes an id goes through here. */

export function administers(clinic: Clinic | undefined, caller: Caller): boolean {
  return !!clinic?.members.some(
    ({ doctor_id, role }) => doctor_id === caller.id && role === 'Administrator',
  );
}

/** Clinics in which the caller works. */
export function clinicsOf(records: Records, caller: Caller): Clinic[] {
  if (caller.role === 'staff') {
    const ids = records.staff.get(caller.id)?.clinic_ids ?? [];
    return records.clinics.where(({ id }) => ids.includes(id));
  }
  if (caller.role !== 'doctor') return [];
  return records.clinics.where(({ members }) =>
    members.some(({ doctor_id }) => doctor_id === caller.id),
  );
}

/** The doctor themself, the doctors whose practice a person serves, and those of a clinic they run. */
export function reachesDoctor(records: Records, caller: Caller, doctorId: string): boolean {
  if (caller.role === 'doctor' || caller.role === 'partial') {
    if (caller.id === doctorId) return true;
  }
  if (caller.role === 'staff' && records.staff.get(caller.id)?.doctor_ids.includes(doctorId)) {
    return true;
  }
  return clinicsOf(records, caller).some(
    (clinic) =>
      (caller.role === 'staff' || administers(clinic, caller)) &&
      clinic.members.some(({ doctor_id }) => doctor_id === doctorId),
  );
}

export function reachesAppointment(records: Records, caller: Caller, wanted: Appointment): boolean {
  const { role, id } = caller;
  if (role === 'receiver') return caller.appointment_id === wanted.id;
  if (role === 'patient') {
    return records.patientAccounts.get(wanted.patient_account_id)?.patient_id === id;
  }
  if (role === 'doctor' && wanted.doctor_id === id) return true;
  if (wanted.clinic_id) {
    const clinic = records.clinics.get(wanted.clinic_id);
    return role === 'staff'
      ? !!records.staff.get(id)?.clinic_ids.includes(wanted.clinic_id)
      : administers(clinic, caller);
  }
  return role === 'staff' && !!records.staff.get(id)?.doctor_ids.includes(wanted.doctor_id);
}

/** The appointment that a request names, if the caller may have it. */
export function appointmentOf(request: Request, id = request.body.appointment_id): Appointment {
  const appointment = request.records.appointments.get(text(id));
  if (!appointment) refuse(404, 'Appointment not found');
  if (!reachesAppointment(request.records, request.caller, appointment)) {
    refuse(403, 'You do not have access to this appointment');
  }
  return appointment;
}

/** The doctor that a request names, the caller's own account when it names none. */
export function doctorOf(request: Request, id = request.body.doctor_id): Doctor {
  const { records, caller } = request;
  const doctor = records.doctors.get(text(id) || caller.id);
  if (!doctor) refuse(404, 'Doctor not found');
  if (!reachesDoctor(records, caller, doctor.id)) {
    refuse(403, 'You do not have access to this doctor');
  }
  return doctor;
}

/** The clinic that a request names; nothing for the own practice. */
export function clinicOf(request: Request, id = request.body.clinic_id): Clinic | undefined {
  if (!text(id)) return undefined;
  const clinic = request.records.clinics.get(text(id));
  if (!clinic) refuse(404, 'Clinic not found');
  if (!clinicsOf(request.records, request.caller).includes(clinic)) {
    refuse(403, 'You do not have access to this clinic');
  }
  return clinic;
}

/** An account of a clinic, which all who work there, other than consultants, help to run. */
export function accountOf(
  request: Request,
  doctorId = request.body.doctor_id,
  clinicId = request.body.clinic_id,
): Doctor {
  const clinic = clinicOf(request, clinicId);
  const isMember = clinic?.members.some(({ doctor_id }) => doctor_id === text(doctorId));
  const isConsultant = clinic?.members.some(
    ({ doctor_id, role }) => doctor_id === request.caller.id && role === 'consultant',
  );
  if (!isMember || isConsultant) return doctorOf(request, doctorId);
  return request.records.doctors.get(text(doctorId))!;
}
