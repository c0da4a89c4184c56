import type { Answer } from './operation';
import type { Records } from './records';

const REPEATS_MS = 60_000;

interface Given {
  answer: Answer;
  body: string;
  at: number;
  reply: ReturnType<Answer>;
}

/** What each caller was answered last by an operation of this kind. */
const given = new WeakMap<Records, Map<string, Given>>();

/**
 * For what must not happen twice. Networks repeat requests, and whoever never heard the answer sends the same
 * again: within a minute both get the answer of the first. After another such request it is a new wish.
 */
export function once<Own extends Answer>(answer: Own): Own {
  const answerOnce: Answer = (request) => {
    const { records, practice, caller } = request;
    if (!given.has(records)) given.set(records, new Map());
    const answers = given.get(records)!;
    const last = answers.get(caller.id);
    const body = JSON.stringify(request.body);
    const at = practice.clock.now();
    if (last?.answer === answer && last.body === body && at - last.at < REPEATS_MS) {
      return last.reply;
    }
    const reply = answer(request);
    answers.set(caller.id, { answer, body, at, reply });
    return reply;
  };
  return answerOnce as Own;
}
