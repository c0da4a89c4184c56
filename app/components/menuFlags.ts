import { ASYNC_STORAGE_CONSTANTS } from '@/core/constants';
import type { UserRecord } from '@/core/session/userData';
import { readJson } from '@/core/storage';

/** What the side menu must know about the user. The flags live as long as the process. */
export const menuFlags = { isFromDoctorOnboard: false, isStaffLogin: false };

/** Reads both flags afresh. What can't be read stays as it was. */
export function refreshMenuFlags(): void {
  readJson(ASYNC_STORAGE_CONSTANTS.IS_FROM_DOCTOR_ONBOARD)
    .then((value) => {
      menuFlags.isFromDoctorOnboard = value as boolean;
    })
    .catch(() => {});
  readJson<UserRecord>(ASYNC_STORAGE_CONSTANTS.USER_DATA)
    .then((user) => {
      menuFlags.isStaffLogin = user?.user_type === 'staff';
    })
    .catch(() => {});
}
