import { useRef, useState } from 'react';
import {
  isFromInstantConsultationLink,
  resetIsForPhysicalConsultation,
  setIsFromPhysicalOnlineConsult,
} from '@/core/links/consultationLink';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { useLoader } from '@/core/requests/load';
import { palette } from '@/core/theme';
import { getAppointmentById } from '@/services/booking';
import { asOneWrite } from '@/services/unanswered';
import {
  bookAppointmentObject,
  fromFollowUpScreen,
  markAfterFollowUpBooking,
  resetBookAppointmentObject,
} from '../journey';
import { navigateToPatientDashboard } from '../leave';
import type { ConfirmStepParams } from '../params';
import { type Bill, isDue, paymentParams } from './bill';
import {
  forPhysicalConsultationBooking,
  forPhysicalOnlineConsultationBokking,
  hitBookAppointmentApi,
  type Outcome,
  reportInstantStep,
} from './submission';

/** What a pop-up has to say. */
export type Result = Exclude<Outcome, { is: 'refused' | 'failed' }>;

async function openCall(navigation: AppNavigation, appointment_id: string): Promise<void> {
  const answer = await ask(() => getAppointmentById({ appointment_id }));
  const [appointment] = (answer.ok && answer.reply.data) || [];
  if (!appointment) return;
  openRoute(navigation, 'callScreen', { appointment, isDoctor: false, isVideoCall: true });
}

/** Books, once, and leads on to the payment or to the end of the journey. */
export function useSubmission(navigation: AppNavigation, params: ConfirmStepParams) {
  const [isBusy, setIsBusy] = useState(false);
  const [result, setResult] = useState<Result>();
  const billed = useRef<Extract<Outcome, { is: 'billed' }>>(undefined);
  useLoader('busy', isBusy);

  function goToPaymentScreen(bill: Bill) {
    resetIsForPhysicalConsultation(false);
    setIsFromPhysicalOnlineConsult(false);
    resetBookAppointmentObject();
    openRoute(navigation, 'PaymentDetails', paymentParams(bill, params, bookAppointmentObject));
  }

  async function run(request: () => Promise<Outcome>) {
    setIsBusy(true);
    const outcome = await asOneWrite(request);
    setIsBusy(false);
    if (!navigation.isFocused() || outcome.is === 'refused') return;
    if (outcome.is === 'failed') {
      navigateToPatientDashboard(navigation);
      return showSnackBar('Cannot book slot', palette.lightRed);
    }
    if (outcome.is === 'billed') {
      billed.current = outcome;
      if (isDue(outcome.bill)) return goToPaymentScreen(outcome.bill);
      reportInstantStep(4);
    }
    setResult(outcome);
  }

  return {
    result,
    hideResult: () => setResult(undefined),
    /** What a clinic has booked and the backend has priced needs only its newest price. */
    isBooked: () => params.appointment_id !== undefined && billed.current !== undefined,
    payForLink: () =>
      run(() => forPhysicalConsultationBooking(params.appointment_id, billed.current?.bill.since)),
    /** What a clinic has booked is never booked again, though its link may have been cleared. */
    submit: () =>
      run(() =>
        params.appointment_id !== undefined
          ? forPhysicalOnlineConsultationBokking(params)
          : hitBookAppointmentApi(params),
      ),
    /** The end of the journey. An instant consultation that costs nothing begins at once. */
    navigationTo() {
      const calling = isFromInstantConsultationLink && billed.current?.bookedId;
      if (fromFollowUpScreen) markAfterFollowUpBooking();
      navigateToPatientDashboard(navigation);
      if (calling) void openCall(navigation, calling);
    },
  };
}
