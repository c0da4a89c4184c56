import type { SharedCode } from './sharedCode.types';

type Fetch = (path: string) => Promise<unknown>;

/** The page names the shared file (see `scripts/setup.mjs`); the bundler's own loader fetches it. */
export const fetchSharedCodeLate: SharedCode['fetchSharedCodeLate'] = () => {
  if (typeof document === 'undefined') return;
  const shared = document.querySelector<HTMLMetaElement>('meta[name="shared-code"]')?.content;
  const bundler = globalThis as { __loadBundleAsync?: Fetch };
  const fetch = bundler.__loadBundleAsync;
  if (!shared || !fetch) return;
  bundler.__loadBundleAsync = (path) => Promise.all([fetch(shared), fetch(path)]);
};
