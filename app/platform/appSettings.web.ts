import type { AppSettings } from './appSettings.types';

/** No page may open a browser's settings. */
export const openAppSettings: AppSettings['openAppSettings'] = undefined;
