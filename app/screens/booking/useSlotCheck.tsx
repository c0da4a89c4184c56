import { useState } from 'react';
import { Keyboard } from 'react-native';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { reportLostSlot } from '@/components/slots/lostSlots';
import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { AlertLinkTimeExceed } from './AlertLinkTimeExceed';
import { goToSelectSlot, navigateToPatientDashboard } from './leave';
import { type FoundSlot, judgeSlot, takeSlot } from './slotRules';
import { setAlertContaint, timeExceedModalData } from './timeExceedModalData';

/** The check that each step makes before it goes on, with the dialogs that tell of a lost slot. */
export function useSlotCheck(navigation: AppNavigation, isFromLink: boolean | undefined) {
  const [shown, setShown] = useState<FoundSlot | 'alert'>();
  const [takenSlot, setTakenSlot] = useState<FoundSlot>();
  const offer = shown === 'alert' ? undefined : shown;
  const close = () => setShown(undefined);

  async function mayGoOn(): Promise<boolean> {
    Keyboard.dismiss();
    const verdict = await judgeSlot(isFromLink);
    if (!navigation.isFocused()) return false;
    if (verdict.is === 'unknown') showSnackBar(verdict.message, palette.lightRed);
    if (verdict.is === 'lost') setShown('alert');
    if (verdict.is === 'offered') setShown(verdict.slot);
    return verdict.is === 'bookable';
  }

  const dialogs = (
    <>
      {offer && (
        <ConfirmationAlertModal
          {...timeExceedModalData}
          containt={setAlertContaint(offer.start_time, offer.selectedDay)}
          positiveAction={() => {
            takeSlot(offer);
            reportLostSlot();
            setTakenSlot(offer);
            close();
          }}
          negativeAction={() => {
            close();
            goToSelectSlot(navigation);
          }}
        />
      )}
      {shown === 'alert' && (
        <AlertLinkTimeExceed onPressOkay={() => navigateToPatientDashboard(navigation)} />
      )}
    </>
  );

  return { mayGoOn, dialogs, takenSlot, isOffering: offer !== undefined };
}
