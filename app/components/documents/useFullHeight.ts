import { useInsets } from '@/components/useInsets';
import { useWindowSize } from '@/components/useWindowSize';
import { isIOS, statusBarHeight } from '@/core/device';
import { DRAWER_OFFSET } from './DocumentsSheet';

/** What stays free above a drawer that is pulled up, so that there is still something beside it. */
const MIN_ROOM = 44;
/** iOS devices with a notch have a higher status bar. */
const PLAIN_STATUS_BAR = 20;

/** The height of a drawer that can be pulled up to nearly the whole window, below the status bar. */
export function useFullHeight(): number {
  const { screenHeight } = useWindowSize();
  const { top } = useInsets();
  const bar = isIOS ? (top > PLAIN_STATUS_BAR ? 64 : MIN_ROOM) : (statusBarHeight ?? 0);
  return screenHeight - Math.max(bar, top + DRAWER_OFFSET, MIN_ROOM);
}
