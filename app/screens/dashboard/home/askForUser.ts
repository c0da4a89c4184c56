import { type Answer, ask, type Newest } from '@/core/requests/ask';
import { actingUserId } from '@/core/session/userData';
import type { ServiceReply } from '@/services/request';

/**
 * Tells later whether the user of this moment is still signed in. An opening home doesn't know yet
 * who that is: whoever it finds will do.
 */
export function sameUser(): () => boolean {
  const user = actingUserId();
  return () => !user || actingUserId() === user;
}

/**
 * A request behind the user's back: it says nothing, and its answer dies with their session. With
 * `newest` it also gives way to the next one of its kind.
 */
export async function askForUser<Reply extends ServiceReply>(
  call: () => Promise<Reply>,
  newest?: Newest,
): Promise<Answer<Reply>> {
  const isTheirs = sameUser();
  const answer = await ask(call, { say: false, newest });
  if (isTheirs()) return answer;
  return { ok: false, message: answer.message, overtaken: true };
}
