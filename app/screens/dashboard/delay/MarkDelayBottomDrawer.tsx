import { useRef } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { Sheet } from '@/components/modals/Sheet';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInputInView } from '@/components/useInputInView';
import { useWindowSize } from '@/components/useWindowSize';
import { palette, typography } from '@/core/theme';
import { getFormattedDateLocalMMMDDYYYY } from '@/core/time/dates';
import { shownName } from '../doctorAccount';
import { DelayForm } from './DelayForm';
import { mayReview } from './delayState';
import { MarkDelayReviewView } from './MarkDelayReviewView';
import { ResultBanner } from './ResultBanner';
import { useMarkDelay } from './useMarkDelay';

const CLOSE_MS = 100;

export interface MarkDelayProps {
  doctorObj: { doctor_id?: string; dr_name?: string };
  selectedDate: Date;
  onRequestClose: () => void;
  refreshDoctorListDashboard?: () => void;
}

/** Marks that a doctor runs late on one day: first the new times, then whom they affect. */
export function MarkDelayBottomDrawer(props: MarkDelayProps) {
  const { doctorObj, selectedDate, onRequestClose, refreshDoctorListDashboard } = props;
  const delay = useMarkDelay(doctorObj.doctor_id, selectedDate, refreshDoctorListDashboard);
  const { state, setState, result } = delay;
  const { screenHeight } = useWindowSize();
  const { scrollProps } = useInputInView();
  const isClosing = useRef(false);
  const name = shownName(doctorObj.dr_name);

  const close = () => {
    if (isClosing.current) return;
    isClosing.current = true;
    delay.setResult(undefined);
    setTimeout(onRequestClose, CLOSE_MS);
  };

  return (
    <SystemModal animationType="fade" onRequestClose={close}>
      <Sheet
        backdropStyle={styles.backdrop}
        panelStyle={[styles.panel, { maxHeight: screenHeight * 0.9 }]}
        onClose={close}
      >
        {state.isBusy ? (
          <View style={[styles.busy, { height: screenHeight / 2 }]}>
            <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
          </View>
        ) : (
          <>
            <View style={styles.header}>
              <View style={styles.titles}>
                <Text accessibilityRole="header" style={styles.title}>
                  Delay Marking
                </Text>
                {state.review && (
                  <Text>
                    {'For '}
                    <Text style={styles.procedure}>
                      {state.entries[state.entry]?.procedure_name}
                    </Text>
                  </Text>
                )}
              </View>
              <Icon name="calendar-blank-outline" size={20} />
              <Text style={styles.date}>{getFormattedDateLocalMMMDDYYYY(selectedDate)}</Text>
            </View>
            <ScrollView
              {...scrollProps}
              style={styles.content}
              contentContainerStyle={!state.review && styles.form}
            >
              {state.review ? (
                <MarkDelayReviewView delayAppointmentsArr={state.review.appointments} />
              ) : (
                <DelayForm
                  state={state}
                  doctorName={name}
                  onChange={setState}
                  onEntry={(index) => delay.hitGetSchedulesWithDelayAPI(state.entries, index)}
                  onRetry={() =>
                    state.entries.length
                      ? delay.hitGetSchedulesWithDelayAPI()
                      : delay.hitGetProcedureListMarkDelayAPI()
                  }
                />
              )}
            </ScrollView>
            <View style={styles.buttons}>
              <Button
                variant="secondary"
                title="Cancel"
                style={styles.cancel}
                onPress={() => (state.review ? setState({ ...state, review: undefined }) : close())}
              />
              {state.review ? (
                <Button title="Mark Delay" style={styles.button} onPress={delay.hitMarkDelayAPI} />
              ) : (
                <Button
                  title="Review Changes"
                  disabled={!mayReview(state)}
                  style={styles.button}
                  onPress={delay.createMarkDelay}
                />
              )}
            </View>
          </>
        )}
      </Sheet>
      {result && <ResultBanner key={result} result={result} name={name} />}
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0,0,0,0.5)' },
  panel: { paddingTop: 25, paddingHorizontal: 25, paddingBottom: 25 },
  busy: { justifyContent: 'center' },
  header: { flexDirection: 'row', alignItems: 'center', gap: 6, marginBottom: 16 },
  titles: { flex: 1 },
  title: { fontSize: 20, fontFamily: typography.secondary },
  procedure: { fontFamily: typography.tertiary },
  date: { fontFamily: typography.secondary },
  content: { flexGrow: 0, flexShrink: 1 },
  // Leaves room for the open list of consultations.
  form: { minHeight: 260 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: 8, paddingTop: 16 },
  cancel: { height: 44, borderColor: 'transparent' },
  button: { height: 44, paddingHorizontal: 20 },
});
