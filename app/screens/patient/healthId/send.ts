import { showSnackBar } from '@/core/notices/snackbar';
import { type Answer, ask, type Call } from '@/core/requests/ask';
import { palette } from '@/core/theme';

/** A refusal is for the caller to show at its field; a request without an answer is said here. */
export async function send(call: Call): Promise<Answer> {
  const answer = await ask(call, { loader: 'bouncing', say: false });
  if (!answer.reply) showSnackBar(answer.message, palette.red2);
  return answer;
}
