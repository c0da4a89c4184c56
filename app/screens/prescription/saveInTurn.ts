import type { CancelToken } from 'axios';
import { getCancelToken } from '@/core/requests/cancelToken';

const PATIENCE_MS = 30_000;

const lastSaves = new Map<string, Promise<unknown>>();

/**
 * Saves of the same thing go out one after another: a slow one can't arrive after the next one and
 * undo it. One that gets no answer is given up after a while, so that the next can go.
 */
export async function saveInTurn<Reply>(
  thing: string,
  send: (cancelToken: CancelToken) => Promise<Reply>,
): Promise<Reply> {
  const turn = sendAfter(lastSaves.get(thing), send);
  lastSaves.set(thing, turn);
  try {
    return await turn;
  } finally {
    if (lastSaves.get(thing) === turn) lastSaves.delete(thing);
  }
}

async function sendAfter<Reply>(
  before: Promise<unknown> | undefined,
  send: (cancelToken: CancelToken) => Promise<Reply>,
): Promise<Reply> {
  await before?.catch(() => undefined);
  const [source, cancelToken] = getCancelToken();
  const timer = setTimeout(() => source.cancel('No answer'), PATIENCE_MS);
  try {
    return await send(cancelToken);
  } finally {
    clearTimeout(timer);
  }
}

/** For a request that can't be called off: it ends with its turn. */
export const inTurn = <Reply>(answer: Promise<Reply>, turn: CancelToken): Promise<Reply> =>
  Promise.race([answer, turn.promise.then(() => Promise.reject<never>('No answer'))]);
