import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { TitleBar } from '@/components/headers/TitleBar';
import { ConfirmationAlertModal } from '@/components/modals/ConfirmationAlertModal';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useBackButton } from '@/components/useBackButton';
import { useIsKeyboardShown } from '@/components/useIsKeyboardShown';
import { setIsFromInstantConsultationLink } from '@/core/links/consultationLink';
import { openRoute, resetTo, type ScreenProps } from '@/core/navigation/navigate';
import { UserData } from '@/core/session/userData';
import { palette } from '@/core/theme';
import { EducationAction, EducationPage } from './instant/EducationPage';
import { Tracker } from './instant/Tracker';
import { clearComposer, useEducation } from './instant/useEducation';
import { useTracking } from './instant/useTracking';
import { WaitingPanel } from './instant/WaitingPanel';
import { TimeOfDay } from './parts/TimeOfDay';

type Props = ScreenProps<'InstantConsultationWaitingProcessScreen'>;

/** The link is out: the practice waits here until the patient has paid. */
export function InstantConsultationWaitingProcessScreen({ navigation, route }: Props) {
  const { steps, patientId, appointment, isCancelled } = useTracking(route.params.instantConsultId);
  const education = useEducation(patientId);
  const [isPromptAnswered, setIsPromptAnswered] = useState(false);
  const isKeyboardShown = useIsKeyboardShown();
  const isDoctor = UserData.user_type?.toLowerCase() === 'doctor';
  const isEducating = education.mode !== 'closed';
  useBackButton(() => navigation.isFocused());

  const join = () => {
    if (!appointment) return;
    setIsPromptAnswered(true);
    setIsFromInstantConsultationLink(true);
    openRoute(navigation, 'callScreen', { appointment, isDoctor: true, isVideoCall: true });
  };
  const joinNow = {
    title: 'Join Now',
    disabled: !appointment,
    onPress: () => {
      clearComposer();
      join();
    },
  };
  const goHome = () =>
    resetTo(navigation, 'MultipleDoctorAccountDashboardScreen', {
      isAnimate: false,
      isFromDoctorOnboard: false,
    });
  const mainButton = isDoctor ? joinNow : { title: 'Home', onPress: goHome };

  return (
    <Screen backgroundColor={palette.white}>
      <TitleBar title="Instant Consultation" goBack={navigation.goBack}>
        {isEducating && isDoctor && <Button {...joinNow} style={styles.join} />}
      </TitleBar>
      <View style={styles.status}>
        <View style={styles.row}>
          <Text variant="secondary" accessibilityRole="header">
            Patient Status
          </Text>
          <TimeOfDay color={palette.navyTwo} />
        </View>
        <Text variant="caption" style={styles.note}>
          Patient will join the consultation shortly after making the payment
        </Text>
        <Tracker steps={steps} />
      </View>
      {isEducating ? (
        <EducationPage education={education} navigation={navigation} />
      ) : (
        <WaitingPanel openEducation={() => education.setMode('picking')} />
      )}
      {!isKeyboardShown && (
        <View style={styles.bar}>
          {isEducating ? (
            <EducationAction education={education} hasPatient={steps[0] === 'done'} />
          ) : (
            <Button {...mainButton} />
          )}
        </View>
      )}
      {appointment && isDoctor && !isPromptAnswered && (
        <ConfirmationAlertModal
          imageIcon="video-outline"
          title="Go To Consultation Screen"
          containt={
            'The patient has successfully made the payment and is waiting for you. \n Do you want to start the consultation?'
          }
          positiveBtnTitle="Yes"
          positiveAction={join}
          negativeBtnTitle="No"
          negativeAction={() => setIsPromptAnswered(true)}
        />
      )}
      {isCancelled && (
        <ConfirmationAlertModal
          hideNegative
          imageIcon="calendar-remove-outline"
          title="Consultation Cancelled"
          containt="Sorry, Patient has not joined the Instant Consultation"
          positiveBtnTitle="Okay"
          positiveAction={() => navigation.pop(2)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  join: { height: 36, marginRight: 16 },
  status: { padding: 16 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  note: { marginTop: 4, marginBottom: 16 },
  bar: {
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: palette.whiteTwo,
    backgroundColor: palette.white,
  },
});
