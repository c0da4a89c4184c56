import type { ServiceReply } from '@/services/request';
import { type Answer, type AskOptions, ask } from './ask';

interface Change extends Pick<AskOptions, 'accept' | 'say' | 'fallback' | 'tone'> {
  /** Names the one thing that changes, such as `room 2001`. */
  key: string;
  /** Shows the new value. */
  apply: () => void;
  /** Shows what stood before `apply`. */
  undo: () => void;
  call: () => Promise<ServiceReply>;
  /** Runs when the backend has agreed and no later change of the same thing is waiting. */
  confirm?: (reply: ServiceReply) => void;
}

interface Waiting extends Change {
  settle: (answer: Answer) => void;
}

/** By key: the change that is on its way, and those made since. */
const lines = new Map<string, Waiting[]>();

/**
 * A change that shows at once and goes back when it is refused, which is then said. Changes of one
 * thing are sent one after the other, so that the last press is the one that stays. A refusal also
 * takes back those that wait behind it, unsent: they were made on top of it.
 */
export function optimistic(change: Change): Promise<Answer> {
  change.apply();
  return new Promise((settle) => {
    const line = lines.get(change.key);
    if (line) line.push({ ...change, settle });
    else void send(change.key, [{ ...change, settle }]);
  });
}

async function send(key: string, line: Waiting[]): Promise<void> {
  lines.set(key, line);
  const { call, accept, say, fallback, tone, confirm, settle } = line[0];
  const answer = await ask(call, { accept, say, fallback, tone });
  if (answer.ok && line.length > 1) {
    settle(answer);
    return send(key, line.slice(1));
  }
  lines.delete(key);
  for (const change of line) change.settle(answer);
  if (answer.ok) confirm?.(answer.reply);
  else for (const change of line.reverse()) change.undo();
}
