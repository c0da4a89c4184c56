import { useEffect, useEffectEvent, useState } from 'react';
import { showSnackBar } from '@/core/notices/snackbar';
import { useActing } from '@/core/session/currentActing';
import { choosePush } from '@/core/session/pushChoice';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { isPushEnabled } from '@/platform/push';
import {
  clinicPaymentsChange,
  getPayloadNotificationSettings,
  hearsOfClinicPayments,
  initialSettings,
  mayBeTyped,
  type NotificationSettingsRecord,
  noShowMinutes,
  type SettingsChange,
} from './settingsRecord';
import { useSettingsRecord } from './useSettingsRecord';

const ALL_OFF = 'This device shows no notifications at all now, not even of waiting patients';

export type Reminders = ReturnType<typeof useReminders>;

/** What the reminder screen shows and stores. A doctor's are the own, a staff member's the chosen doctor's. */
export function useReminders() {
  const { isStaff, doctorId: chosenId } = useActing();
  const isMyClinic = useAppSelector((state) => state.ClinicModuleReducer.isMyClinic);
  const isChoiceOutdated = useIsChoiceOutdated();
  const doctorId = isStaff ? chosenId : undefined;
  const isWanted = !isStaff || Boolean(doctorId);
  const { load, save, isSaving } = useSettingsRecord(doctorId, { when: isWanted });
  const settings = load.face === 'ready' ? load.data : initialSettings;
  const isPushOn = usePushState(settings);
  const [typed, setTyped] = useState<{ doctorId?: string; text: string }>();
  const typedMinutes = typed?.doctorId === doctorId ? typed?.text : undefined;

  async function write(change: SettingsChange, minutes?: string): Promise<boolean> {
    const writing = { isMyClinic, doctorId, typedMinutes: minutes };
    const isStored = await save(change, (next) => getPayloadNotificationSettings(next, writing));
    if (isStored) setTyped(undefined);
    return isStored;
  }

  return {
    load,
    settings,
    isWaiting: isSaving || (isWanted && load.face === 'loading'),
    isLocked: load.face !== 'ready' || (isStaff && (!isMyClinic || isChoiceOutdated)),
    change: (change: SettingsChange) => void write(change),

    hearsOfPayments: isPushOn ?? hearsOfClinicPayments(settings),
    /** It also starts and stops all push notices on this device, which its name doesn't say. */
    async switchPayments(isOn: boolean) {
      if (!(await write(clinicPaymentsChange(isOn)))) return;
      choosePush(isOn).catch(() => {});
      if (!isOn) showSnackBar(ALL_OFF, palette.lightRed);
    },

    minutes: typedMinutes ?? String(noShowMinutes(settings)),
    typeMinutes(text: string) {
      if (mayBeTyped(text)) setTyped({ doctorId, text });
    },
    async applyMinutes() {
      // The field shows only while the switch is on.
      if (await write({ enable_auto_noshow: true }, typedMinutes)) {
        showSnackBar('Settings Updated Successfully', palette.successColor);
      }
    },
  };
}

/** The clinic has changed since the doctor was chosen. */
function useIsChoiceOutdated(): boolean {
  const doctor = useAppSelector((state) => state.ClinicModuleReducer.selectedSingleDoctor);
  const clinicId = useAppSelector((state) => state.ClinicModuleReducer.selectedClinic.clinic_id);
  const [choice, setChoice] = useState({ doctor, clinicId });
  if (choice.doctor !== doctor) setChoice({ doctor, clinicId });
  return choice.clinicId !== clinicId;
}

/** Whether the device takes push notices, for as long as that is the newer news than the settings. */
function usePushState(settings: NotificationSettingsRecord): boolean | undefined {
  const [answer, setAnswer] = useState<{ isOn: boolean; over: NotificationSettingsRecord }>();
  const take = useEffectEvent((isOn: boolean) => setAnswer({ isOn, over: settings }));
  useEffect(() => {
    isPushEnabled().then(take, () => {});
  }, []);
  return answer?.over === settings ? answer.isOn : undefined;
}
