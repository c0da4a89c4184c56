import { checkNetInfo } from '@/core/notices/offline';
import { useOnChange } from '@/core/useOnChange';

const DELAY_MS = 1000;

/** Says a second after the opening when there is no network, also over a screen opened meanwhile. */
export function useOfflineNotice(): void {
  useOnChange([], () => void setTimeout(checkNetInfo, DELAY_MS));
}
