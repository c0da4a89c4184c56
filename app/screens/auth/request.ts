import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import { isNetworkConnected } from '@/platform/network';
import type { ServiceReply } from '@/services/request';

/** One request of a sign-in. The screen judges every answer itself; null when none came. */
export async function request<Reply extends ServiceReply>(
  call: () => Promise<Reply>,
): Promise<Reply | null> {
  const { reply } = await ask(call, { say: false });
  // Every caller looks at the code before it reads a field.
  if (reply) return reply as Reply;
  const isConnected = await isNetworkConnected();
  showSnackBar(isConnected ? 'Something went wrong' : 'No Internet Connection', palette.lightRed);
  return null;
}

/** Some replies carry the code as text. */
export const codeOf = (reply: ServiceReply): number => Number(reply.statusCode);

/** "0", 0, "" and a missing value all mean that the account has no password. */
export const hasPassword = ({ password_set }: ServiceReply): boolean =>
  Boolean(password_set) && password_set !== '0';

/** What the backend says of a refusal. */
export function sayRefusal({ message }: ServiceReply, colour: string = palette.NVRDarkRed): void {
  showSnackBar(message || 'Something went wrong', colour);
}
