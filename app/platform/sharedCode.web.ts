import type { SharedCode } from './sharedCode.types';

/**
 * What several later files share is one file of its own. The page names it (see `scripts/setup.mjs`),
 * and it comes with the first of them instead of weighing on every start.
 */
async function fetchShared(): Promise<void> {
  if (typeof document === 'undefined') return;
  const path = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content;
  const bundler = globalThis as { __loadBundleAsync?: (path: string) => Promise<void> };
  if (path) await bundler.__loadBundleAsync?.(path);
}

export const loadLater: SharedCode['loadLater'] = async (load) => {
  await fetchShared();
  return load();
};
