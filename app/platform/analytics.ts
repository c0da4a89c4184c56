import { getAnalytics, logSelectContent as log } from '@react-native-firebase/analytics';
import { getApps } from '@react-native-firebase/app';
import type { Analytics } from './analytics.types';

export const logSelectContent: Analytics['logSelectContent'] = async (contentType, itemId = '') => {
  if (getApps().length === 0) return;
  await log(getAnalytics(), { content_type: contentType, item_id: itemId });
};
