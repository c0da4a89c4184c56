import { Platform } from 'react-native';
import { versionInAppStore, versionInPlayStore } from './storeAnswers';
import type { StoreVersion } from './storeVersion.types';

export const publishedVersion: StoreVersion['publishedVersion'] = async (lookups) => {
  if (Platform.OS !== 'android') return versionInAppStore(await lookups.askAppStore());
  const answer = await fetch(lookups.playStorePage);
  return answer.ok ? versionInPlayStore(await answer.text()) : undefined;
};
