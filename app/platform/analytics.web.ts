import type { Analytics } from './analytics.types';
import { device } from './testDevice.web';

export const logSelectContent: Analytics['logSelectContent'] = async (contentType, itemId) => {
  device.record.selected.push({ contentType, itemId });
};
