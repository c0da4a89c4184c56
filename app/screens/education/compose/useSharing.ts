import { type Answer, ask, type Call } from '@/core/requests/ask';
import { useOneAtATime } from '@/core/useOneAtATime';

const SHARING_FAILED = 'Sharing failed, please try again.';

/** Sends a share under the loader. One that is asked for while another is on its way is dropped. */
export function useSharing() {
  const oneAtATime = useOneAtATime();
  return (call: Call) =>
    oneAtATime(async (): Promise<Answer> => {
      const answer = await ask(call, { loader: 'busy', say: false, fallback: SHARING_FAILED });
      // The words of a transport failure don't say that nothing was shared.
      return answer.reply ? answer : { ...answer, message: SHARING_FAILED };
    });
}
