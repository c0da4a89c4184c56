import { createListenerMiddleware, TaskAbortError } from '@reduxjs/toolkit';
import type { Action } from './action';
import { SESSION_ENDED } from './sessionEnd';
import type { RootState } from './store';

/** What a run of a worker may do. */
export interface WorkerRun {
  getState: () => RootState;
  dispatch: (action: Action) => void;
  /** Waits for a result; a run that a newer action has cancelled stops here. */
  wait: <Result>(result: Promise<Result>) => Promise<Result>;
  delay: (milliseconds: number) => Promise<void>;
}

export type WorkerHandler = (action: Action, run: WorkerRun) => Promise<void> | void;

/** Given to each worker when the store starts, to name the actions that it waits for. */
export interface WorkerHost {
  /** A newer action of the type cancels the run before it; so does one of the type `endedBy`. */
  latest: (type: string, handler: WorkerHandler, endedBy?: string) => void;
  /** Each action runs to its end. */
  every: (type: string, handler: WorkerHandler) => void;
}

export type Worker = (host: WorkerHost) => void;

/**
 * Workers run on the toolkit's listener middleware. Every run stands alone: an error ends that run
 * only and is handed to `report`; the worker keeps waiting for its next action. The end of a session
 * cancels every run.
 */
export function createWorkerMiddleware(report: (error: unknown, actionType: string) => void) {
  const listener = createListenerMiddleware<RootState>();
  const running = new Set<() => void>();
  listener.startListening({
    type: SESSION_ENDED,
    effect: () => {
      for (const cancel of running) cancel();
    },
  });

  const listen = (type: string, handler: WorkerHandler, newestWins: boolean, endedBy?: string) => {
    listener.startListening({
      predicate: (action) => action.type === type || action.type === endedBy,
      effect: async (action, api) => {
        if (newestWins) api.cancelActiveListeners();
        if (action.type === endedBy) return;
        running.add(api.cancel);
        try {
          await handler(action as Action, {
            getState: api.getState,
            dispatch: (next) => {
              if (!api.signal.aborted) api.dispatch({ ...next });
            },
            wait: (result) => api.pause(result),
            delay: async (milliseconds) => {
              await api.delay(milliseconds);
            },
          });
        } catch (error) {
          if (!(error instanceof TaskAbortError)) report(error, type);
        } finally {
          running.delete(api.cancel);
        }
      },
    });
  };

  const host: WorkerHost = {
    latest: (type, handler, endedBy) => listen(type, handler, true, endedBy),
    every: (type, handler) => listen(type, handler, false),
  };
  return { middleware: listener.middleware, host };
}
