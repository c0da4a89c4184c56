import { loadAhead } from '@/core/navigation/deferred';
import { PRACTICE_HOME } from '@/core/session/landing';
import type { UserRecord } from '@/core/session/userData';
import { readJson } from '@/core/storage';
import { screens } from './screens';

/** Doctors and staff wait for their clinics before the home opens: its code comes meanwhile. */
export async function loadHomeAhead(): Promise<void> {
  const role = (await readJson<UserRecord>('userData'))?.user_type;
  const home = screens[PRACTICE_HOME];
  if (home && (role === 'doctor' || role === 'staff')) loadAhead(home());
}
