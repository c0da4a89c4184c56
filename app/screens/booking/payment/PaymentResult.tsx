import { isFromInstantConsultationLink } from '@/core/links/consultationLink';
import { emptyFunction } from '@/core/notices/snackbar';
import { confirmedText, startOf } from '../confirm/bill';
import { ResultNotice } from '../confirm/ResultNotice';
import { bookAppointmentObject } from '../journey';
import type { PaymentParams } from '../params';
import { Notice } from '../parts/Notice';
import { TakenPaymentNotice } from '../TakenPaymentNotice';
import type { PaymentOutcome } from './paying';

interface Props {
  outcome: PaymentOutcome;
  params: PaymentParams;
  onClose: () => void;
  onRetry: () => void;
  onBack: () => void;
  onHome: () => void;
}

/** How the payment ended. Only its buttons close it. */
export function PaymentResult({ outcome, params, onClose, onRetry, onBack, onHome }: Props) {
  switch (outcome.is) {
    case 'confirmed': {
      const record = bookAppointmentObject;
      const time = params.time_slot || startOf(record);
      return (
        <Notice
          kind="done"
          title=" Booking Confirmed!"
          text={confirmedText(params.product_info, record.appointment_date, time)}
          button="Proceed to Dashboard"
          onPress={onHome}
          onBack={emptyFunction}
        />
      );
    }
    case 'not taken':
      return (
        <Notice
          kind="problem"
          title=" Payment Failed!"
          text=" Your payment for booking appointment failed. Please try again"
          button="Try Again"
          onPress={onClose}
          onBack={emptyFunction}
        />
      );
    case 'rejected':
    case 'unanswered':
    case 'interrupted':
      return (
        <TakenPaymentNotice
          confirmation={outcome}
          onRetry={onRetry}
          // Who has closed the checkout doesn't want it open again.
          onUnpaid={onClose}
          onClose={onHome}
        />
      );
    case 'refused':
      return null;
    case 'error': {
      // The step before offers the next slot in place of a lost one. That of a link is the only one.
      const leave = params.appointment_id === undefined ? onBack : onClose;
      const onEnd = isFromInstantConsultationLink ? onHome : leave;
      return <ResultNotice result={outcome} onEnd={onEnd} onBack={emptyFunction} />;
    }
    default:
      return <ResultNotice result={outcome} onEnd={onHome} onBack={emptyFunction} />;
  }
}
