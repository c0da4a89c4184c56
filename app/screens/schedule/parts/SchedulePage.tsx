import type { ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { SelectDoctorArt } from '@/assets/art/SelectDoctorArt';
import { BottomBar } from '@/components/BottomBar';
import { Button } from '@/components/Button';
import { Icon } from '@/components/Icon';
import { EmptyView } from '@/components/lists/EmptyView';
import { Screen } from '@/components/Screen';
import { Text } from '@/components/Text';
import { useInputInView } from '@/components/useInputInView';
import { useWindowSize } from '@/components/useWindowSize';
import { type AppNavigation, openRoute } from '@/core/navigation/navigate';
import { useActing } from '@/core/session/currentActing';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { getDoctorName } from '@/screens/dashboard/doctorFacts';
import type { LogKind } from '../logs/logKinds';

export interface SchedulePageProps {
  navigation: AppNavigation;
  header: ReactNode;
  hint: string;
  /** The button of the bar at the bottom. */
  next?: { title: string; onPress: () => void; disabled?: boolean };
  /** A touch that no control took. */
  onTouchOutside?: () => void;
  children: ReactNode;
}

/** What the schedule screens share: whose schedule it is, a hint, the content, the next step. */
export function SchedulePage(props: SchedulePageProps) {
  const { navigation, header, hint, next, onTouchOutside, children } = props;
  const { actsForOthers, doctorId } = useActing();
  const { scrollProps } = useInputInView();
  const sides = { paddingHorizontal: useWindowSize().isTablet ? 24 : 16 };
  const noteTouch = () => {
    onTouchOutside?.();
    return false;
  };

  return (
    <Screen>
      {header}
      {actsForOthers && (
        <View style={[styles.doctorLine, sides]}>
          <ActingDoctor onPress={() => openRoute(navigation, 'SchedulesAndFeesScreen')} />
        </View>
      )}
      <ScrollView {...scrollProps} contentContainerStyle={styles.grow}>
        <View style={[styles.content, sides]} onStartShouldSetResponder={noteTouch}>
          <Text style={styles.hint} text={hint} />
          {doctorId ? (
            children
          ) : (
            <EmptyView
              picture={<SelectDoctorArt width={151} height={134} />}
              title="Please select a doctor"
            />
          )}
        </View>
      </ScrollView>
      {next && (
        <BottomBar style={sides}>
          <Button
            title={next.title}
            disabled={next.disabled || !doctorId}
            onPress={() => {
              Keyboard.dismiss();
              next.onPress();
            }}
          />
        </BottomBar>
      )}
    </Screen>
  );
}

function ActingDoctor({ onPress }: { onPress: () => void }) {
  const doctor = useAppSelector((state) => state.ClinicModuleReducer.selectedSingleDoctor);
  const name = getDoctorName(doctor) || 'Select Doctor';
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${name}, change doctor`}
      style={styles.doctor}
      onPress={onPress}
    >
      <Text variant="secondary" numberOfLines={1} style={styles.name} text={name} />
      <Icon name="pencil-outline" size={20} />
    </Pressable>
  );
}

/** The link to the trail of a screen's changes, at the right. */
export function ViewLogs({ navigation, kind }: { navigation: AppNavigation; kind: LogKind }) {
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel="View Logs"
      hitSlop={12}
      style={styles.logs}
      onPress={() => openRoute(navigation, 'MyScheduleAndFeesLogsScreen', { fromScreen: kind })}
    >
      <Icon name="history" size={18} />
      <Text variant="strong" style={styles.name} text="View Logs" />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  grow: { flexGrow: 1 },
  content: { flexGrow: 1, gap: 16, paddingTop: 16, paddingBottom: 24 },
  hint: { color: palette.brownishGrey },
  doctorLine: { flexDirection: 'row', backgroundColor: palette.lightPrimary1 },
  doctor: { height: 44, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, color: palette.navyTwo },
  logs: { alignSelf: 'flex-end', flexDirection: 'row', alignItems: 'center', gap: 4 },
});
