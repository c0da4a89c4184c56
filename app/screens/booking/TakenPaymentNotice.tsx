import { emptyFunction } from '@/core/notices/snackbar';
import { Notice } from './parts/Notice';
import { SupportNumber } from './parts/SupportNumber';
import { type Confirmation, forgetTakenPayment, notConfirmedYet } from './takenPayments';

interface Props {
  payment: Confirmation;
  /** Asks the backend once more. */
  onRetry: () => void;
  onClose: () => void;
}

/** Money has been taken, and no booking stands for it yet. */
export function TakenPaymentNotice({ payment, onRetry, onClose }: Props) {
  const { is, txn_id, message } = payment;
  if (is === 'unanswered') {
    return (
      <Notice
        kind="problem"
        title="Booking Not Confirmed Yet"
        text={`${notConfirmedYet(payment)}\n\nGot questions? Please call`}
        button="Try Again"
        onPress={onRetry}
        other={{ title: 'Back to Home', onPress: onClose }}
        onBack={emptyFunction}
      >
        <SupportNumber />
      </Notice>
    );
  }
  return (
    <Notice
      kind="problem"
      title="Booking Not Confirmed"
      text={`You have paid, but the booking could not be confirmed: ${message}\n\nPlease call our customer support at`}
      button="Okay"
      onPress={() => {
        // Told once, it needs no further asking.
        void forgetTakenPayment(txn_id);
        onClose();
      }}
      onBack={emptyFunction}
    >
      <SupportNumber />
    </Notice>
  );
}
