/** Within this time the device's window may still be on its way. */
const COMES_WITHIN_MS = 2000;

let shown: { since: number } | null = null;
const layers = new Set<() => void>();

function note(next: typeof shown): void {
  shown = next;
  for (const follow of layers) follow();
}

/** For the layers of the application, which are told when such a window comes or goes. */
export function watchSystemWindow(follow: () => void): () => void {
  layers.add(follow);
  return () => void layers.delete(follow);
}

export const isSystemWindowShown = (): boolean => shown !== null;

/**
 * Opens a window of the device's own, like its camera, and waits for the answer. On iOS it comes up
 * below the layers of the application, so they step aside until then.
 */
export async function openSystemWindow<T>(open: () => Promise<T>): Promise<T> {
  if (layers.size === 0) return open();
  const own = { since: Date.now() };
  note(own);
  try {
    return await open();
  } finally {
    if (shown === own) note(null);
  }
}

/**
 * Whether a touch has come through where the layers stood. Nobody meant what lies below them. If the
 * window has had its time to come, it has gone without an answer, and the layers return.
 */
export function isStrayTouch(): boolean {
  if (!shown) return false;
  if (Date.now() - shown.since > COMES_WITHIN_MS) note(null);
  return true;
}
