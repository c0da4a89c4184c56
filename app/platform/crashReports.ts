import { getApps } from '@react-native-firebase/app';
import {
  getCrashlytics,
  setAttribute,
  setCrashlyticsCollectionEnabled,
  setUserId,
} from '@react-native-firebase/crashlytics';
import type { CrashReports } from './crashReports.types';

export const setCrashUser: CrashReports['setCrashUser'] = async ({ userId, role }) => {
  if (getApps().length === 0) return;
  const reporter = getCrashlytics();
  await Promise.all([
    setUserId(reporter, userId),
    setAttribute(reporter, 'role', role),
    setCrashlyticsCollectionEnabled(reporter, true),
  ]);
};
