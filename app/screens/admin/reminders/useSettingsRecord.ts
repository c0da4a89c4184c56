import { useState } from 'react';
import type { LoadOptions } from '@/core/requests/load';
import { optimistic } from '@/core/requests/optimistic';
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
  const load = useLoaded(
    [doctorId],
    async (need) =>
      readSettings(await need(() => notificationSettings(doctorId ? { doctor_id: doctorId } : {}))),
    options,
  );
  const [writes, setWrites] = useState(0);

  /** True when the backend has stored it. */
  async function save(change: SettingsChange, bodyOf: BodyOf): Promise<boolean> {
    if (load.face !== 'ready') return false;
    const before = load.data;
    const after = { ...before, ...change };
    setWrites((count) => count + 1);
    const { ok } = await optimistic({
      key: `reminder settings ${doctorId ?? ''}`,
      apply: () => load.change(() => after),
      undo: () => load.change(() => before),
      call: () => notificationSettings(bodyOf(after)),
      confirm(reply) {
        const stored = readSettings(reply);
        // Off means 0 minutes to the backend. Switched on again, those that were set come back.
        const minutes = stored.auto_noshow_duration || after.auto_noshow_duration;
        load.change(() => ({ ...stored, auto_noshow_duration: minutes }));
      },
      fallback: 'The settings could not be saved',
    });
    setWrites((count) => count - 1);
    return ok;
  }

  return { load, save, isSaving: writes > 0 };
}
