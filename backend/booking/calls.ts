import { startOf } from '../dates';
import type { Request } from '../operation';
import type { Appointment } from '../records';
import { actualStart } from '../views';

export const isByVideo = ({ consultation_type }: Appointment) => consultation_type < 3;

/** The calls in which somebody has been with the doctor. */
const met = new WeakSet<Appointment>();

const isIn = ({ practice }: Request, visit: Appointment, isDoctor: boolean): boolean =>
  practice.rooms.present(visit.id).some((who) => (who === 'doctor') === isDoctor);

/** Looks who is in the room. Visitors' devices ask for a call's status all the time. */
export function noteCompany(request: Request, visit: Appointment): void {
  if (isIn(request, visit, true) && isIn(request, visit, false)) met.add(visit);
}

/** Some call their patient by telephone, and prescribe. */
const isHeld = (visit: Appointment): boolean => met.has(visit) || visit.prescription !== null;

/**
 * When it really began; "" until then. A doctor who has looked in before its time, met nobody and left hasn't
 * begun it.
 */
export function begunAt(request: Request, visit: Appointment): string {
  const start = actualStart(visit);
  const isEarly = isByVideo(visit) && start < startOf(visit);
  return isEarly && !isHeld(visit) && !isIn(request, visit, true) ? '' : start;
}

/** Ends a consultation. A call that was opened by mistake, before its time, is still to be held. */
export function endConsultation(request: Request, visit: Appointment): string {
  const { now, caller, practice } = request;
  const isEarly = isByVideo(visit) && now < startOf(visit);
  const isToCome = isEarly && !isHeld(visit) && !isIn(request, visit, false);
  if (isToCome) {
    visit.status = 'confirmed';
    visit.journey = visit.journey.filter(({ action }) => action !== 'consultation started');
  } else {
    visit.status = 'completed';
    visit.journey.push({ action: 'consultation ended', at: now, by: caller.name });
  }
  request.changed(visit);
  practice.rooms.close(visit.id);
  return isToCome ? 'This consultation is still to come' : 'Consultation ended successfully';
}
