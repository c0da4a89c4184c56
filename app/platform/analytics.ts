import type { Analytics } from './analytics.types';
import { hasCrashService } from './crashService';

export const logSelectContent: Analytics['logSelectContent'] = async (contentType, itemId = '') => {
  if (!hasCrashService()) return;
  const { getAnalytics, logSelectContent: log } = await import('@react-native-firebase/analytics');
  await log(getAnalytics(), { content_type: contentType, item_id: itemId });
};
