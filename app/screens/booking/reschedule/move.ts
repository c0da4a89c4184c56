/*
 * Sends the move of an appointment to a new slot, by one request for the practice and another for
 * the patient, and calls back the matching opener when it succeeds. The clinic and the practice's
 * fields come from the shared move rules, so they agree with the request that listed the slots.
 */
import { ask } from '@/core/requests/ask';
import type { Acting } from '@/core/session/acting';
import { readSession } from '@/core/session/session';
import { palette } from '@/core/theme';
import { rescheduleBySlot, reschedulePatientAppointment } from '@/services/booking';
import type { RescheduleParams } from '../params';
import type { Code } from '../records';
import { clinicOf, practiceFields } from './moveRules';

/** Moves the appointment and tells whoever opened the screen, which has closed by then. */
export async function move(
  params: RescheduleParams,
  acting: Acting,
  appointment_date: string,
  appointment_slot_id: Code,
): Promise<void> {
  const { appointment, isDoctor } = params;
  const appointment_id = appointment.appointment_id || appointment.id;
  const body = { appointment_date, appointment_id, appointment_slot_id };
  const inClinic = clinicOf(params, acting) !== undefined;
  const { ok } = await ask(
    async () =>
      isDoctor
        ? rescheduleBySlot({ ...body, ...practiceFields(params, acting) }, inClinic)
        : reschedulePatientAppointment({ ...body, patient_id: (await readSession())?.user_id }),
    { loader: 'busy', tone: palette.red2 },
  );
  // After a failure neither callback runs, so the opener does not take the visit as moved.
  if (ok) (isDoctor ? params.yesBttnPressed : params.backToHomeBttnPressed)?.();
}
