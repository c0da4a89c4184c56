import { unsavedPrescription } from './jobs/leftBehind';
import { isOlderSaveOwed } from './olderSaving';

/** Whether the backend lacks something with which either editor was left. Waits for saves under way. */
export const isSaveOwed = async (appointmentId: string | number): Promise<boolean> =>
  (await isOlderSaveOwed(appointmentId)) ||
  (await unsavedPrescription(String(appointmentId))) !== undefined;
