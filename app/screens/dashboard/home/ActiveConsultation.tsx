import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { SystemModal } from '@/components/modals/SystemModal';
import { navigateToVideoCall } from '@/components/views/navigateToVideoCall';
import { useAppSelector } from '@/core/store/hooks';
import { ActiveCard } from '@/screens/appointments/ActiveCard';
import type { CallKind } from '@/screens/appointments/activeCardRules';
import { apiMaskCall } from '@/screens/appointments/callMasking';
import { alertView } from '@/screens/appointments/listHelpers';
import type { AppointmentRecord } from '@/services/parsers';
import { callQuestion } from './callQuestion';
import { needsQuestion } from './callRules';
import { endHoldCall } from './endHoldCall';
import type { Home, HomeState } from './Home';

interface Question {
  kind: CallKind;
  /** The card may show the next patient by the time of the answer. */
  appointment: Partial<AppointmentRecord>;
}

/** The consultation that is running or coming up, with the ways into and out of its call. */
export function ActiveConsultation({ home, state }: { home: Home; state: HomeState }) {
  const isTablet = useAppSelector((root) => root.DeviceInfoReducer.isTablet);
  const [question, setQuestion] = useState<Question>();
  const appointment = state.activeCardDetails;

  const carryOut = ({ kind, appointment }: Question) => {
    if (kind === 'endcall') void endHoldCall(home, appointment);
    else navigateToVideoCall(appointment, kind, home.navigation, state.user?.user_id, true);
  };
  const navigateToCall = (kind: CallKind) => {
    if (needsQuestion(kind, appointment, new Date())) setQuestion({ kind, appointment });
    else carryOut({ kind, appointment });
  };
  const close = () => setQuestion(undefined);

  return (
    <View style={[styles.room, isTablet && styles.tabletRoom]}>
      <ActiveCard
        appointment={appointment}
        navigateToCall={navigateToCall}
        callMaskclick={() => void apiMaskCall(appointment.id)}
      />
      {question && (
        <SystemModal animationType="fade" onRequestClose={close}>
          {alertView(
            callQuestion(question.kind, question.appointment),
            () => {
              close();
              carryOut(question);
            },
            close,
          )}
        </SystemModal>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  room: { paddingTop: 12, paddingHorizontal: 16 },
  tabletRoom: { paddingHorizontal: 24 },
});
