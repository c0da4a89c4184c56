import type { CrashReports } from './crashReports.types';
import { hasCrashService } from './crashService';

export const setCrashUser: CrashReports['setCrashUser'] = async ({ userId, role }) => {
  if (!hasCrashService()) return;
  const { getCrashlytics, setAttribute, setCrashlyticsCollectionEnabled, setUserId } = await import(
    '@react-native-firebase/crashlytics'
  );
  const reporter = getCrashlytics();
  await Promise.all([
    setUserId(reporter, userId),
    setAttribute(reporter, 'role', role),
    setCrashlyticsCollectionEnabled(reporter, true),
  ]);
};
