import { versionInAppStore } from './storeAnswers';
import type { StoreVersion } from './storeVersion.types';

/** A browser has no store, and may not read the Play Store's page. */
export const publishedVersion: StoreVersion['publishedVersion'] = async ({ askAppStore }) =>
  versionInAppStore(await askAppStore());
