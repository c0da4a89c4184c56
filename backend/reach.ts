import { type Caller, NamedDoctor, type Request, refuse, text } from './operation';
import type { Appointment, Clinic, Doctor, Records } from './records';

/**
 * Whom a caller may see and act for. Operations take doctors, clinics and appointments from here:
 * nothing else can read which doctor a request names.
 */

/** One doctor's work in one place; "" is the own practice. */
export interface Plan {
  doctor_id: string;
  clinic_id: string;
}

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

/**
 * The one rule: a doctor's own practice is open to the doctor and to the staff assigned to it, and to
 * nobody else; their work in a clinic also to the clinic's staff and administrators.
 */
export function reaches(records: Records, caller: Caller, { doctor_id, clinic_id }: Plan): boolean {
  const { role, id } = caller;
  if (role === 'staff') {
    const { doctor_ids = [], clinic_ids = [] } = records.staff.get(id) ?? {};
    return clinic_id ? clinic_ids.includes(clinic_id) : doctor_ids.includes(doctor_id);
  }
  if (role !== 'doctor' && role !== 'partial') return false;
  return id === doctor_id || administers(records.clinics.get(clinic_id), caller);
}

/** Hours, fees and absences in a clinic are known to all who work there. */
const knows = (records: Records, caller: Caller, plan: Plan): boolean =>
  plan.clinic_id
    ? isMember(records.clinics.get(plan.clinic_id), plan.doctor_id) &&
      clinicsOf(records, caller).some(({ id }) => id === plan.clinic_id)
    : reaches(records, caller, plan);

const isMember = (clinic: Clinic | undefined, doctorId: string): boolean =>
  !!clinic?.members.some(({ doctor_id }) => doctor_id === doctorId);

export function reachesAppointment(records: Records, caller: Caller, wanted: Appointment): boolean {
  const { role, id } = caller;
  if (role === 'receiver') return caller.appointment_id === wanted.id;
  if (role === 'patient') {
    return records.patientAccounts.get(wanted.patient_account_id)?.patient_id === id;
  }
  return reaches(records, caller, wanted);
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

const idOf = (named: unknown): string =>
  named instanceof NamedDoctor ? named.unchecked_id : text(named);

const NO_ACCESS = 'You do not have access to this doctor';

/** Whom a request names, the caller's own account when it names nobody. */
const namedIn = ({ records, caller }: Request, named: unknown): Doctor =>
  records.doctors.get(idOf(named) || caller.id) ?? refuse(404, 'Doctor not found');

/**
 * The doctor that a request names, for what belongs to their practice, or to their work in the clinic
 * that is given. The own practice can also be called by the doctor's id.
 */
export function doctorOf(
  request: Request,
  named: unknown = request.body.doctor_id,
  clinicId?: unknown,
): Doctor {
  const { records, caller } = request;
  const doctor = namedIn(request, named);
  const place = idOf(clinicId) === doctor.id ? undefined : clinicOf(request, text(clinicId));
  const plan = { doctor_id: doctor.id, clinic_id: place?.id ?? '' };
  if (!reaches(records, caller, plan) || !knows(records, caller, plan)) refuse(403, NO_ACCESS);
  return doctor;
}

/** Whether the caller shares the doctor's day somewhere. */
export function isColleague({ records, caller }: Request, named: unknown): boolean {
  const places = ['', ...clinicsOf(records, caller).map(({ id }) => id)];
  return places.some((clinic_id) => {
    const plan = { doctor_id: idOf(named) || caller.id, clinic_id };
    return reaches(records, caller, plan) && knows(records, caller, plan);
  });
}

/**
 * The same for what a doctor is wherever they work, such as name and terms: also for those who share a
 * clinic's day with them. It must tell nothing of the own practice, so visits and patients are read
 * through `reachesAppointment`.
 */
export function colleagueOf(request: Request, named: unknown = request.body.doctor_id): Doctor {
  const doctor = namedIn(request, named);
  return isColleague(request, doctor.id) ? doctor : refuse(403, NO_ACCESS);
}

/** Of the doctors whom a list names, those whose work in that place the caller knows. */
export function doctorsOf({ records, caller }: Request, named: unknown, clinicId = ''): string[] {
  const isOpen = (doctor_id: string) => {
    const plan = { doctor_id, clinic_id: clinicId };
    // Who has left a clinic has still been there.
    return reaches(records, caller, plan) || knows(records, caller, plan);
  };
  return [named ?? []].flat().map(idOf).filter(isOpen);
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

/** The plan that a body names. All who work in a clinic may read those of its accounts. */
export function planOf(request: Request, body: Request['body'] = request.body): Plan {
  const { records, caller } = request;
  const plan = {
    doctor_id: idOf(body.doctor_id),
    clinic_id: clinicOf(request, text(body.clinic_id))?.id ?? '',
  };
  if (!records.doctors.get(plan.doctor_id)) refuse(400, 'Please select a doctor');
  if (!knows(records, caller, plan)) refuse(403, NO_ACCESS);
  return plan;
}

/** An account of a clinic, which all who work there, other than consultants, help to run. */
export function accountOf(
  request: Request,
  doctorId: unknown = request.body.doctor_id,
  clinicId = request.body.clinic_id,
): Doctor {
  const clinic = clinicOf(request, clinicId);
  const isConsultant = clinic?.members.some(
    ({ doctor_id, role }) => doctor_id === request.caller.id && role === 'consultant',
  );
  if (!isMember(clinic, idOf(doctorId)) || isConsultant) {
    return doctorOf(request, doctorId, clinicId);
  }
  return request.records.doctors.get(idOf(doctorId))!;
}
