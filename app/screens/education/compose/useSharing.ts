import { useRef } from 'react';
import { type Answer, ask, type Call } from '@/core/requests/ask';

const SHARING_FAILED = 'Sharing failed, please try again.';

/** Sends a share under the loader. One that is asked for while another is on its way is dropped. */
export function useSharing() {
  const isUnderWay = useRef(false);
  return async (call: Call): Promise<Answer | undefined> => {
    if (isUnderWay.current) return undefined;
    isUnderWay.current = true;
    const answer = await ask(call, { loader: 'busy', say: false, fallback: SHARING_FAILED });
    isUnderWay.current = false;
    return answer;
  };
}
