import { type ReactElement, useState } from 'react';
import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { useBusEvent } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { kNotableTime } from '@/core/time/clock';
import { useOnChange } from '@/core/useOnChange';
import { TakenPaymentNotice } from './TakenPaymentNotice';
import { type Confirmation, confirmPayments } from './takenPayments';

/**
 * At the home: confirms what was paid when nobody could answer. It gives the notice of a payment that
 * was in vain, or that was interrupted. `onConfirmed` is called when another appointment stands.
 */
export function useTakenPayments(
  navigation: AppNavigation,
  onConfirmed: () => void,
): ReactElement | undefined {
  const [shown, setShown] = useState<Confirmation>();

  /** Only who has asked is told that there is no answer yet, and may go on reading that. */
  async function confirm(isAsked = false) {
    // A payment page that lies over the home confirms by itself.
    if (!navigation.isFocused()) return;
    const answers = await confirmPayments();
    setShown((before) =>
      answers.find(({ is, payment }) =>
        is === 'unanswered'
          ? isAsked || payment.txn_id === before?.payment.txn_id
          : is !== 'confirmed',
      ),
    );
    if (!answers.some(({ is }) => is === 'confirmed')) return;
    showSnackBar('Booking Confirmed!', palette.successColor, true);
    onConfirmed();
  }
  useOnChange([], () => void confirm());
  useBusEvent(kNotableTime, () => void confirm());

  if (!shown) return undefined;
  const goOn = (isAsked: boolean) => () => {
    setShown(undefined);
    void confirm(isAsked);
  };
  return <TakenPaymentNotice confirmation={shown} onRetry={goOn(true)} onClose={goOn(false)} />;
}
