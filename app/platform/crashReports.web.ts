import type { CrashReports } from './crashReports.types';
import { device } from './testDevice.web';

export const setCrashUser: CrashReports['setCrashUser'] = async (user) => {
  device.record.crashUser = user;
};
