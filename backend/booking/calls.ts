import { startOf } from '../dates';
import type { Request } from '../operation';
import type { Appointment } from '../records';
import { actualStart } from '../views';

export const isByVideo = ({ consultation_type }: Appointment) => consultation_type < 3;

/** Some call their patient by telephone, and prescribe. */
const isPrescribed = ({ prescription, documents }: Appointment): boolean =>
  prescription !== null || documents.some(({ kind }) => kind === 'manual prescription');

export const isHeld = ({ practice }: Request, visit: Appointment): boolean =>
  practice.rooms.metAt(visit.id) !== undefined || isPrescribed(visit);

/** When it really began; "" until then. Before its time a doctor who is alone hasn't begun a call. */
export function begunAt({ practice }: Request, visit: Appointment): string {
  const start = actualStart(visit);
  if (!isByVideo(visit) || start >= startOf(visit)) return start;
  return practice.rooms.metAt(visit.id) ?? (isPrescribed(visit) ? start : '');
}

/** Ends a consultation. A call that was opened by mistake, before its time, is still to be held. */
export function endConsultation(request: Request, visit: Appointment): string {
  const { now, caller, practice } = request;
  const isToCome = isByVideo(visit) && now < startOf(visit) && !isHeld(request, visit);
  if (isToCome) {
    visit.status = 'confirmed';
    visit.extended_end_time = '';
    visit.journey = visit.journey.filter(({ action }) => action !== 'consultation started');
  } else {
    visit.status = 'completed';
    visit.journey.push({ action: 'consultation ended', at: now, by: caller.name });
  }
  request.changed(visit);
  // Whoever waits for the doctor may go on waiting.
  practice.rooms.close(visit.id, isToCome ? 'doctor' : undefined);
  return isToCome ? 'This consultation is still to come' : 'Consultation ended successfully';
}
