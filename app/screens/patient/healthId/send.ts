import { showSnackBar } from '@/core/notices/snackbar';
import { type Answer, ask, type Call } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import type { ServiceReply } from '@/services/request';

/** A refusal is for the caller to show at its field; a request without an answer is said here. */
export async function send<Reply extends ServiceReply>(call: Call<Reply>): Promise<Answer<Reply>> {
  const answer = await ask(call, { loader: 'bouncing', say: false });
  if (!answer.reply) showSnackBar(answer.message, palette.red2);
  return answer;
}
