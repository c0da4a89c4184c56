import { type ReactElement, useState } from 'react';
import type { AppNavigation } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { useBusEvent } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { kNotableTime } from '@/core/time/clock';
import { useOnChange } from '@/core/useOnChange';
import { TakenPaymentNotice } from './TakenPaymentNotice';
import { type Confirmation, confirmTakenPayments } from './takenPayments';

/**
 * At the home: confirms what was paid when nobody could answer. It gives the notice of a payment that
 * was in vain. `onConfirmed` is called when another appointment stands.
 */
export function useTakenPayments(
  navigation: AppNavigation,
  onConfirmed: () => void,
): ReactElement | undefined {
  const [rejected, setRejected] = useState<Confirmation>();

  async function confirm() {
    // A payment page that lies over the home confirms by itself.
    if (!navigation.isFocused()) return;
    const answers = await confirmTakenPayments();
    setRejected(answers.find(({ is }) => is === 'rejected'));
    if (!answers.some(({ is }) => is === 'confirmed')) return;
    showSnackBar('Booking Confirmed!', palette.successColor, true);
    onConfirmed();
  }
  useOnChange([], () => void confirm());
  useBusEvent(kNotableTime, confirm);

  if (!rejected) return undefined;
  const close = () => {
    setRejected(undefined);
    void confirm();
  };
  return <TakenPaymentNotice payment={rejected} onRetry={confirm} onClose={close} />;
}
