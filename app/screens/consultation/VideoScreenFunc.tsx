import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, useSyncExternalStore } from 'react';
import { StyleSheet, View } from 'react-native';
import { ChooseFileBottomDrawer } from '@/components/documents/ChooseFileBottomDrawer';
import { SystemModal } from '@/components/modals/SystemModal';
import { useKeepSnackbarAbove } from '@/components/notices/snackbarClearance';
import { Screen } from '@/components/Screen';
import { useBackButton } from '@/components/useBackButton';
import type { ScreenProps } from '@/core/navigation/navigate';
import { palette } from '@/core/theme';
import { VideoRoom } from '@/platform/videoRoom';
import { ViewFiles } from '@/screens/appointments/sheets';
import { Call } from './call/Call';
import { reviewPrescriptionPrompt } from './call/ending';
import { onRoomEvent, openCall } from './call/meeting';
import { BottomPanel, type Panel } from './parts/BottomPanel';
import { TopBar } from './parts/CallBars';
import { CONTROLS_HEIGHT, type Confirmation, Controls } from './parts/Controls';
import { EndPrompt, LeaveQuestion } from './parts/EndPrompts';
import { Overlap } from './parts/Overlap';
import { Stage } from './parts/Stage';
import { SendConsultationLink } from './SendConsultationLink';
import { SessionEndSheet, useIsSessionEndAsked } from './SessionEndSheet';

type Props = ScreenProps<'callScreen'>;

/** A consultation by video. It goes on beneath the screens that are opened from it. */
export function VideoScreenFunc(props: Props) {
  return <CallScreen key={props.route.params.appointment.id} {...props} />;
}

function CallScreen({ navigation, route }: Props) {
  const [call] = useState(() => new Call(route.params, navigation));
  const state = useSyncExternalStore(call.watch, () => call.state);
  const [panel, setPanel] = useState<Panel>();
  const [question, setQuestion] = useState<Confirmation>();
  const [panelHeight, setPanelHeight] = useState(0);
  const isInFront = useIsFocused();
  useEffect(() => openCall(call), [call]);
  useEffect(() => {
    if (isInFront) void reviewPrescriptionPrompt(call);
  }, [call, isInFront]);
  useBackButton(() => navigation.isFocused());

  const { isRunning, overlapped } = state;
  const isEnded = state.isThankYouShown || state.prescriptionPrompt !== undefined;
  const isOpen = !isEnded && !call.isOver;
  useEffect(() => {
    if (isEnded) navigation.setParams({ isOver: true });
  }, [isEnded, navigation]);
  const isReminding = useIsSessionEndAsked() && isOpen && !overlapped;
  const closePanel = () => setPanel(undefined);
  useKeepSnackbarAbove(isRunning && isOpen && !panel ? panelHeight + CONTROLS_HEIGHT : 0);

  return (
    <Screen backgroundColor={palette.white}>
      <VideoRoom ref={call.room} onEvent={(event) => onRoomEvent(call, event)} />
      <TopBar call={call} isConnected={state.isNetworkConnected} />
      <Stage
        call={call}
        state={state}
        controls={!call.isOver && <Controls call={call} state={state} confirm={setQuestion} />}
      />
      {isRunning && (
        <View onLayout={({ nativeEvent }) => setPanelHeight(nativeEvent.layout.height)}>
          <BottomPanel call={call} purpose={state.purpose} open={setPanel} />
        </View>
      )}
      {/* Hidden, not removed: the drawer holds the files that wait for their upload. */}
      <View style={[styles.drawers, (isReminding || isEnded) && styles.hidden]}>
        {panel === 'documents' && (
          <ChooseFileBottomDrawer
            id={call.id}
            navigation={navigation}
            isDoctor={call.isDoctor}
            isReceiver={call.role === 'receiver'}
            isCloseDrawerAfterSelection={!call.isDoctor}
            isShowUploadFileSection={call.role !== 'receiver'}
            showFilesForcefully={call.role === 'receiver'}
            isGetDocuments={!call.isDoctor}
            bottomDraweCollapsed={closePanel}
          />
        )}
        {panel === 'files' && (
          <ViewFiles
            isFromVideoCall
            appointmentId={call.id}
            navigation={navigation}
            bottomDraweCollapsed={closePanel}
          />
        )}
      </View>
      {panel === 'invite' && isOpen && (
        <SystemModal animationType="none" onRequestClose={closePanel}>
          <SendConsultationLink appointment={state.appointment} onClose={closePanel} />
        </SystemModal>
      )}
      {question && isOpen && (
        <LeaveQuestion call={call} type={question} close={() => setQuestion(undefined)} />
      )}
      {overlapped && isOpen && isInFront && (
        <Overlap
          next={overlapped}
          navigation={navigation}
          done={() => call.set({ overlapped: undefined })}
        />
      )}
      {isReminding && <SessionEndSheet isDoctor={call.isDoctor} />}
      {isEnded && (call.isDoctor || isInFront) && <EndPrompt call={call} state={state} />}
    </Screen>
  );
}

const styles = StyleSheet.create({
  drawers: { position: 'absolute', inset: 0, pointerEvents: 'box-none' },
  hidden: { display: 'none' },
});
