import { StyleSheet } from 'react-native';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { Call, CallState } from '../call/Call';
import {
  closePrescriptionPrompt,
  getPrescriptionCall,
  handleBackButtonClick,
  thankYouPopupOkayBtnAction,
} from '../call/ending';
import { thankYouText } from '../call/names';
import type { Confirmation } from './Controls';

/** What is said once the meeting is over. Only the buttons close it. */
export function EndPrompt({ call, state }: { call: Call; state: CallState }) {
  if (state.prescriptionPrompt === 'missing') {
    return (
      <ConfirmationAlertModal
        key="missing"
        imageIcon="file-document-edit-outline"
        title="Your consultation has ended"
        containt={'You have not created the prescription for\nthe appointment'}
        highlightedContaint="What do you want to do?"
        positiveBtnTitle="Create and Submit Later"
        positiveAction={() => call.set({ prescriptionPrompt: 'later' })}
        negativeBtnTitle="No Prescription Required"
        negativeAction={() => closePrescriptionPrompt(call)}
        ignoresBack
      />
    );
  }
  if (state.prescriptionPrompt === 'later') {
    return (
      <ConfirmationAlertModal
        key="later"
        hideNegative
        imageIcon="calendar-clock-outline"
        title="Create Prescription Later"
        containt={
          <Text>
            Please visit{' '}
            <Text variant="strong" style={styles.highlighted}>
              My Appointments
            </Text>{' '}
            section and create prescription within 48 hours
          </Text>
        }
        positiveBtnTitle="Okay"
        positiveAction={() => closePrescriptionPrompt(call)}
      />
    );
  }
  return (
    <ConfirmationAlertModal
      hideNegative
      imageIcon="hand-heart-outline"
      title="Thank You!"
      containt={thankYouText(state.appointment, call.isDoctor)}
      positiveBtnTitle="Okay"
      positiveAction={() => thankYouPopupOkayBtnAction(call)}
    />
  );
}

const questions = {
  EndCallConfirmation: {
    imageIcon: 'alert-circle-outline',
    title: 'Are you sure you want to end this call?',
    containt: 'Once ended, you cannot rejoin this call',
  },
  OnHoldConfirmation: {
    title: 'Are you sure you want to\nput this call on Hold?',
    containt: 'If you put this call on hold you can rejoin the call from Dashboard',
  },
} as const;

export function LeaveQuestion(props: { call: Call; type: Confirmation; close: () => void }) {
  const { call, type, close } = props;
  const agree = () => {
    close();
    if (type === 'OnHoldConfirmation') handleBackButtonClick(call);
    else void getPrescriptionCall(call, false);
  };
  return (
    <ConfirmationAlertModal
      {...questions[type]}
      positiveBtnTitle="Yes"
      positiveAction={agree}
      negativeBtnTitle="No"
      negativeAction={close}
    />
  );
}

const styles = StyleSheet.create({ highlighted: { color: palette.navyTwo } });
