import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationHeaderMyClinic } from '@/components/headers/NavigationHeaderMyClinic';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { FailedView } from '@/components/lists/FailedView';
import { MenuCard } from '@/components/lists/MenuCard';
import { MenuRow } from '@/components/lists/MenuRow';
import { Screen } from '@/components/Screen';
import { ScrollingPage } from '@/components/ScrollingPage';
import { Text } from '@/components/Text';
import { Veil } from '@/components/Veil';
import type { ScreenProps } from '@/core/navigation/navigate';
import { useActing } from '@/core/session/currentActing';
import { useAppSelector } from '@/core/store/hooks';
import { palette } from '@/core/theme';
import { SelectDoctorDropdown } from '@/screens/schedule/SelectDoctorDropdown';
import { useVeil } from '../parts/useVeil';
import DownloadFeedbackReport from './DownloadFeedbackReport';
import { ReminderCards } from './ReminderCards';
import { useReminders } from './useReminders';

/** One doctor's reminders and notifications. Each change is stored as it is made. */
export function NotificationScreen({ navigation }: ScreenProps<'NotificationScreen'>) {
  const { isStaff } = useActing();
  const { isSingleClinic, isMyClinic, isAdminDoctor } = useAppSelector(
    (state) => state.ClinicModuleReducer,
  );
  const reminders = useReminders();
  const { load } = reminders;
  const isVeiled = useVeil(reminders.isWaiting);
  const [showCalendar, setShowCalendar] = useState(false);
  const [isFeedbackDisabled, setIsFeedbackDisabled] = useState(false);

  const feedback = isAdminDoctor && (
    <MenuCard style={isFeedbackDisabled && styles.dim}>
      <MenuRow
        title="Download Feedback Report"
        endIcon="download-outline"
        disabled={isFeedbackDisabled}
        onPress={() => setShowCalendar(true)}
      />
    </MenuCard>
  );

  return (
    <Screen>
      {isStaff && <NavigationHeaderMyClinic isStaff style={styles.clinic} />}
      <UniversalNavigationHeader
        title="Reminders"
        isStaff={isStaff}
        hideDoctor={!isSingleClinic}
        goBack={() => navigation.goBack()}
      />
      <View style={styles.fill}>
        <ScrollingPage>
          {isStaff && <SelectDoctorDropdown />}
          <Text variant="action" style={styles.label} text="PERSONAL SETTINGS" />
          {load.face === 'failed' ? (
            <>
              <FailedView
                title="The settings could not be loaded"
                text={load.message}
                onRetry={load.reload}
              />
              {feedback}
            </>
          ) : (
            <ReminderCards reminders={reminders} isMyClinic={isMyClinic}>
              {feedback}
            </ReminderCards>
          )}
        </ScrollingPage>
        {isVeiled && <Veil />}
      </View>
      <DownloadFeedbackReport
        showCalendar={showCalendar}
        setShowCalendar={() => setShowCalendar(false)}
        isFeedbackDisabled={setIsFeedbackDisabled}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  clinic: { borderBottomWidth: 1, borderBottomColor: palette.whiteTwo },
  label: { marginBottom: -8, color: palette.brownishGrey },
  dim: { opacity: 0.6 },
});
