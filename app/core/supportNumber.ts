import { env } from '@/services/settings';
import { ASYNC_STORAGE_CONSTANTS } from './constants';
import { readJson } from './storage';

/** The number that the backend last named for customer support; the setting when it never has. */
export async function readSupportNumber(): Promise<string> {
  const stored = await readJson<{ customer_support_no?: string }>(
    ASYNC_STORAGE_CONSTANTS.CUSTOMER_SUPPORT_DETAILS,
  );
  return stored?.customer_support_no || env.supportPhoneNumber;
}
