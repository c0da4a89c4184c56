/*
 * Prepares visits to the prescription editor with a real appointment's prescription loaded. A
 * route and its params go in, and out comes a visit whose actions, once called with a backend,
 * pick an appointment, describe it as the hub would and parse its saved text into the editor's
 * state. The appointment picker can be replaced, and both it and the hub's description can also be
 * used on their own.
 */
import type { ParamsOf } from '../../../app/core/navigation/navigate';
import type { RouteName } from '../../../app/core/navigation/routeNames';
import { parseTextualToPrescriptionReducer } from '../../../app/screens/prescription/savedText';
import { getDefaultVitals } from '../../../app/screens/prescription/vitals';
import { parseVitalsResponse } from '../../../app/screens/prescription/vitalsWire';
import { ageText } from '../../../backend/people/ages';
import { drugRow } from '../../../backend/prescription/prescriptionViews';
import type { Appointment } from '../../../backend/records';
import type { Backend } from '../../../backend/server';
import type { Visit } from './visit';

const ANANYA = '2001';

/** An in-clinic visit of Dr. Ananya Iyer's own practice; without a test, a woman's with drugs and vitals. */
export function inClinicVisit(
  { practice: { records } }: Pick<Backend, 'practice'>,
  test = ({ prescription, vitals, patient_account_id }: Appointment): unknown =>
    vitals &&
    prescription?.drugs.length &&
    records.patientAccounts.get(patient_account_id)?.patient_gender.toLowerCase() === 'female',
): Appointment {
  // `test` runs last, after doctor, clinic and type have matched. It may return anything, and `!!`
  // turns that into yes or no: the default yields 0 for an empty drug list, which counts as no.
  const visit = records.appointments.find(
    (one) => one.doctor_id === ANANYA && !one.clinic_id && one.consultation_type > 3 && !!test(one),
  );
  // Fails with a clear message at the search itself, instead of later on a field of undefined.
  if (!visit) throw new Error('The practice has no such visit');
  return visit;
}

/** What the visit's card hands to the hub while the consultation is in progress. */
export function hubParams({ practice }: Pick<Backend, 'practice'>, visit: Appointment) {
  const patient = practice.records.patientAccounts.get(visit.patient_account_id)!;
  // The first ten characters of the ISO text are the day in UTC: 2026-03-16T09:00:00.000Z gives
  // 2026-03-16. The age is reckoned from the practice's clock, not the machine's.
  const today = new Date(practice.clock.now()).toISOString().slice(0, 10);
  // The label follows the prescription: 'Edit Rx' if there is one, otherwise 'Create Rx' with an
  // empty prescription_id. A consultation type of 5 reads 'In-Clinic', and 0 reads 'Online'.
  return {
    appointment_id: visit.id,
    isInProgress: true,
    actionButtonType: visit.prescription ? 'Edit Rx' : 'Create Rx',
    appointment: {
      appointment_id: visit.id,
      doctor_id: visit.doctor_id,
      patient_id: patient.patient_id,
      patient_account_id: patient.id,
      patient_name: patient.patient_name,
      patient_dob: patient.patient_dob,
      patient_age: ageText(patient, today),
      patient_gender: patient.patient_gender,
      prescription_id: visit.prescription?.id ?? '',
      consult: { consultation_type: visit.consultation_type > 2 ? 'In-Clinic' : 'Online' },
    },
  };
}

/** A screen of the editor, as the doctor finds it with a visit's prescription open. */
export function inPrescription<Name extends RouteName>(
  route: Name,
  params?: ParamsOf<Name>,
  visitOf: (backend: Backend) => Appointment = inClinicVisit,
): Visit {
  const actions = (backend: Backend) => {
    const visit = visitOf(backend);
    // A visit without a prescription falls back to an empty id, no sections and no drugs, so the
    // editor opens blank instead of failing.
    const { id = '', sections = {}, drugs = [] } = visit.prescription ?? {};
    const { appointment } = hubParams(backend, visit);
    // The sections are spread first, so the id, drugs, gender and vitals set after them win over
    // equal keys. `bmi` is set to null after the visit's vitals for the same reason, and a visit
    // without vitals leaves just that null.
    const saved = parseTextualToPrescriptionReducer({
      ...(sections as object),
      prescription_id: id,
      medications: drugs.map(drugRow),
      patient_gender: appointment.patient_gender,
      vitals: parseVitalsResponse(getDefaultVitals(), { ...visit.vitals, bmi: null }),
    });
    const payload = { ...saved, appointment, appointment_id: visit.id, isAutoSave: true };
    // The order matters: the reset clears what an earlier visit left in the editor, and placed
    // second it would wipe the data just set.
    return [{ type: 'RESET_PRESCRIPTION_REDUCER' }, { type: 'SET_PRESCRIPTION_DATA', payload }];
  };
  // `params` is checked against the route by the signature. The cast is needed because Visit does
  // not carry that link between route and params.
  return { person: 'doctor', route, params, actions } as Visit;
}
