import { isOk } from '@/core/requests/ask';
import type { WorkerRun } from '@/core/store/workers';
import type { ServiceReply } from '@/services/request';
import { SAVE_NOW, setPrescriptionLastSaved } from '../autosave';
import { SET_PRESCRIPTION_DATA } from '../slice';
import { NOT_SAVED_TEXT, type PrescriptionState } from '../state';

/** The store itself, or the run of a worker. */
export type Host = Pick<WorkerRun, 'getState' | 'dispatch'>;

export const stateOf = (host: Host): PrescriptionState => host.getState().prescriptionReducer;

/** A prescription is saved in three requests. */
export type Part = 'text' | 'vitals' | 'drugs';

/** Without a reply when the line failed. */
export type Outcome = { ok: true; reply: ServiceReply } | { ok: false; reply?: ServiceReply };

/** By prescription, the newest save of each part: only that says what the backend holds in the end. */
const newest = new Map<string, Map<Part, Promise<Outcome>>>();

export function track(
  prescriptionId: string,
  part: Part,
  save: Promise<ServiceReply>,
): Promise<Outcome> {
  const outcome = save.then(
    (reply): Outcome => ({ ok: isOk(reply), reply }),
    (): Outcome => ({ ok: false }),
  );
  const parts = newest.get(prescriptionId) ?? new Map();
  newest.set(prescriptionId, parts.set(part, outcome));
  return outcome;
}

/** Waits for the saves that are under way. */
export async function failedParts(prescriptionId: string): Promise<Part[]> {
  const saves = [...(newest.get(prescriptionId) ?? [])];
  const outcomes = await Promise.all(saves.map(([, outcome]) => outcome));
  return saves.filter((_, index) => !outcomes[index].ok).map(([part]) => part);
}

export function forgetOutcomes(prescriptionId: string): void {
  newest.delete(prescriptionId);
}

export const messageOf = ({ reply }: Outcome): string =>
  reply?.message || reply?.errorMessage || '';

/** The line says so, and the next tick tries again. */
export function markUnsaved(host: Host): void {
  setPrescriptionLastSaved(SAVE_NOW);
  host.dispatch({ type: SET_PRESCRIPTION_DATA, payload: { lastSaved: NOT_SAVED_TEXT } });
}
