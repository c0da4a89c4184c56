import { useState } from 'react';
import type { LoadOptions, Need } from '@/core/requests/load';
import { optimistic } from '@/core/requests/optimistic';
import { overStored } from '@/core/requests/overStored';
import { useLoaded } from '@/core/requests/useLoaded';
import { notificationSettings } from '@/services/patients';
import {
  type NotificationSettingsRecord,
  readSettings,
  type SettingsChange,
} from './settingsRecord';

type BodyOf = (settings: NotificationSettingsRecord) => Record<string, unknown>;

/**
 * The settings of a chosen doctor, or without one those of the user's own. Nothing is written that
 * was not read for this very doctor, and a change that is refused goes back.
 */
export function useSettingsRecord(doctorId: string | undefined, options?: LoadOptions) {
  const read = async (need: Need) =>
    readSettings(await need(() => notificationSettings(doctorId ? { doctor_id: doctorId } : {})));
  const load = useLoaded([doctorId], read, options);
  const [writes, setWrites] = useState(0);

  /** True when the backend has stored it. */
  async function save(change: SettingsChange, bodyOf: BodyOf): Promise<boolean> {
    if (load.face !== 'ready') return false;
    const before = load.data;
    const after = { ...before, ...change };
    // Off means 0 minutes to the backend. Switched on again, those that were set come back.
    const withMinutes = (stored: NotificationSettingsRecord) => ({
      ...stored,
      auto_noshow_duration: stored.auto_noshow_duration || after.auto_noshow_duration,
    });
    setWrites((count) => count + 1);
    const { ok } = await optimistic({
      key: `reminder settings ${doctorId ?? ''}`,
      apply: () => load.change(() => after),
      undo: () => load.change(() => before),
      call: overStored(read, (stored) =>
        notificationSettings(bodyOf({ ...withMinutes(stored), ...change })),
      ),
      confirm: (reply) => load.change(() => withMinutes(readSettings(reply))),
      fallback: 'The settings could not be saved',
    });
    setWrites((count) => count - 1);
    return ok;
  }

  return { load, save, isSaving: writes > 0 };
}
