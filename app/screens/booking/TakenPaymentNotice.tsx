import { emptyFunction } from '@/core/notices/snackbar';
import { camalize } from '@/core/text';
import { whenText } from './confirm/bill';
import { Notice } from './parts/Notice';
import { SupportNumber } from './parts/SupportNumber';
import { type Confirmation, forgetPayment, markTaken, type Payment } from './takenPayments';

interface Props {
  confirmation: Confirmation;
  /** Asks the backend once more, and goes on. */
  onRetry: () => void;
  /** The patient says that no money has gone. */
  onUnpaid?: () => void;
  onClose: () => void;
}

/** "Ravi Rao’s appointment with Dr. Ananya Iyer on 20 Mar 2026 at 06:00 PM", as far as it is known. */
function visitText({ patientName, doctorName, day, time }: Payment): string {
  const whose = patientName ? `${camalize(patientName)}’s` : 'the';
  return `${whose} appointment${doctorName ? ` with ${doctorName.trim()}` : ''}${whenText(day, time)}`;
}

/** A payment was made, or may have been, and no booking stands for it yet. */
export function TakenPaymentNotice({ confirmation, onRetry, onUnpaid = onRetry, onClose }: Props) {
  const { is, payment, message } = confirmation;
  const visit = visitText(payment);
  if (is === 'interrupted') {
    return (
      <Notice
        kind="problem"
        title="Have You Paid?"
        text={`The payment for ${visit} was interrupted. If the money has left your account, you need not pay again.`}
        button="Yes, I Have Paid"
        onPress={() => void markTaken(payment).then(onRetry)}
        other={{ title: 'No', onPress: () => void forgetPayment(payment).then(onUnpaid) }}
        onBack={emptyFunction}
      />
    );
  }
  if (is === 'unanswered') {
    return (
      <Notice
        kind="problem"
        title="Booking Not Confirmed Yet"
        text={`You have paid for ${visit}, and need not pay again. The booking could not be confirmed yet: ${message}\n\nGot questions? Please call`}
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
      text={`You have paid for ${visit}, but the booking could not be confirmed: ${message}\n\nPlease call our customer support, and name the transaction ${payment.txn_id}:`}
      button="Okay"
      onPress={() => {
        // Told once, it needs no further asking.
        void forgetPayment(payment);
        onClose();
      }}
      onBack={emptyFunction}
    >
      <SupportNumber />
    </Notice>
  );
}
