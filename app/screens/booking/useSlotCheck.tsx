import { useState } from 'react';
import { Keyboard } from 'react-native';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import { AlertLinkTimeExceed } from './AlertLinkTimeExceed';
import { goToSelectSlot, navigateToPatientDashboard } from './leave';
import { type FoundSlot, judgeSlot } from './slotRules';
import { timeExceedModalData } from './timeExceedModalData';

/** The check that each step makes before it goes on, with the dialogs that tell of a lost slot. */
export function useSlotCheck(navigation: AppNavigation, isFromLink: boolean | undefined) {
  const [shown, setShown] = useState<'offer' | 'alert'>();
  const [offeredSlot, setOfferedSlot] = useState<FoundSlot>();
  const close = () => setShown(undefined);

  async function mayGoOn(): Promise<boolean> {
    Keyboard.dismiss();
    const verdict = await judgeSlot(isFromLink);
    if (!navigation.isFocused()) return false;
    if (verdict.is === 'unknown') showSnackBar(verdict.message, palette.lightRed);
    if (verdict.is === 'lost') setShown('alert');
    if (verdict.is === 'replaced') {
      setOfferedSlot(verdict.slot);
      setShown('offer');
    }
    return verdict.is === 'bookable';
  }

  const dialogs = (
    <>
      {shown === 'offer' && (
        <ConfirmationAlertModal
          {...timeExceedModalData}
          positiveAction={close}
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

  return { mayGoOn, dialogs, offeredSlot, isOffering: shown === 'offer' };
}
