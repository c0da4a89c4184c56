import { type Answer, type Request, refuse } from '../operation';
import { needRight, type Right } from '../people/staff';
import { administers, type Plan, planOf } from '../reach';
import type { Appointment, ScheduleLog, ScheduleTrail, Service } from '../records';
import { cancelVisit } from './cancellations';

/** What all changes of hours, fees and absences share: whose they are, who may, and their log. */

export { type Plan, planOf };

/** A plan is changed by its doctor, the clinic's administrators, and staff with the rights. */
export function planToChange(request: Request, rights: Right[] = [], body = request.body): Plan {
  const { records, caller } = request;
  const plan = planOf(request, body);
  const mayChange =
    caller.role === 'staff' ||
    plan.doctor_id === caller.id ||
    administers(records.clinics.get(plan.clinic_id), caller);
  if (!mayChange) refuse(403, 'You do not have the permission to change this');
  for (const right of rights) needRight(request, right);
  return plan;
}

type InBothPlaces<Answers> = {
  [Name in keyof Answers & string as `POST ${'doctor' | 'clinic'}/${Name}`]: Answers[Name];
};

/** The same answers under "doctor/" and under "clinic/". */
export const inBothPlaces = <Answers extends Record<string, Answer>>(answers: Answers) =>
  // What is built from entries has no names for the compiler.
  Object.fromEntries(
    Object.entries(answers).flatMap(([name, answer]) => [
      [`POST doctor/${name}`, answer],
      [`POST clinic/${name}`, answer],
    ]),
  ) as InBothPlaces<Answers>;

export const isOfPlan = (plan: Plan) => (record: Plan) =>
  record.doctor_id === plan.doctor_id && record.clinic_id === plan.clinic_id;

export const typeNames: Record<number, string> = {
  0: 'Tele-Consult Regular',
  1: 'Tele-Consult Follow-Up',
  5: 'In-Clinic Regular',
  6: 'In-Clinic Follow-Up',
};

export const serviceName = ({ procedure_name, consultation_type }: Service): string =>
  procedure_name || typeNames[consultation_type];

/** "2024-03-07" is "07/03/2024". */
export const shownDay = (day: string): string => day.split('-').reverse().join('/');

export function logChange(
  { records, caller, now }: Request,
  { doctor_id, clinic_id }: Plan,
  trail: ScheduleTrail,
  action: string,
  about: Partial<Pick<ScheduleLog, 'consultation' | 'action_code'>> = {},
): void {
  records.scheduleLogs.add({
    id: records.newId(),
    trail,
    doctor_id,
    clinic_id,
    created_at: now,
    role: caller.role === 'staff' ? 'Staff' : 'Doctor',
    role_name: caller.name,
    action,
    consultation: '',
    action_code: '',
    ...about,
  });
}

/** A change of one consultation type's or procedure's fees or hours. */
export const logServiceChange = (
  request: Request,
  service: Service,
  action_code: string,
  action: string,
) =>
  logChange(request, service, 'schedule', action, {
    action_code,
    consultation: serviceName(service),
  });

/** The patient has not been seen yet. */
export const isAwaited = ({ status }: Appointment): boolean =>
  status === 'confirmed' || status === 'checked in';

export function cancelAppointments(request: Request, all: Appointment[], reason: string): void {
  if (all.length > 0) needRight(request, 'cancel_upcoming_appointment_allow');
  for (const appointment of all) cancelVisit(request, appointment, { reason });
}
