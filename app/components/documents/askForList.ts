import { type Answer, ask } from '@/core/requests/ask';
import type { ServiceReply } from '@/services/request';

/**
 * Asks quietly for a list of files. The answer is `ok` only when its `data` is a list: a reply
 * without one is a failure, not an empty list.
 */
export async function askForList(
  call: () => Promise<ServiceReply>,
  { isAnyStatus = false } = {},
): Promise<Answer> {
  const answer = await ask(call, { say: false });
  const { reply, message } = answer;
  if (reply && Array.isArray(reply.data) && (answer.ok || isAnyStatus)) {
    return { ok: true, reply, message, overtaken: false };
  }
  // What a success says of itself is no reason for a failure.
  return answer.ok ? { ...answer, ok: false, message: 'Something went wrong' } : answer;
}
