import { isOk } from '@/core/requests/ask';
import type { WorkerRun } from '@/core/store/workers';
import type { ServiceReply } from '@/services/request';
import { SAVE_NOW, setPrescriptionLastSaved } from '../autosave';
import { SET_PRESCRIPTION_DATA } from '../slice';
import { NOT_SAVED_TEXT, type PrescriptionState } from '../state';

/** The store itself, or the run of a worker. */
export type Host = Pick<WorkerRun, 'getState' | 'dispatch'>;

export const stateOf = (host: Host): PrescriptionState => host.getState().prescriptionReducer;

/** What became of a save. It is without a reply when the line failed, or when there was nothing to send. */
export interface Outcome {
  ok: boolean;
  reply?: ServiceReply;
}

export const outcomeOf = (save: Promise<ServiceReply | undefined>): Promise<Outcome> =>
  save.then(
    (reply) => ({ ok: !reply || isOk(reply), reply }),
    () => ({ ok: false }),
  );

export const messageOf = ({ reply }: Outcome): string =>
  reply?.message || reply?.errorMessage || '';

/** The line says so, and the next tick tries again. */
export function markUnsaved(host: Host): void {
  setPrescriptionLastSaved(SAVE_NOW);
  host.dispatch({ type: SET_PRESCRIPTION_DATA, payload: { lastSaved: NOT_SAVED_TEXT } });
}
