import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { UniversalNavigationHeader } from '@/components/headers/UniversalNavigationHeader';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { ask } from '@/core/requests/ask';
import { useActing } from '@/core/session/currentActing';
import { palette } from '@/core/theme';
import { getDateFormattedDDthMMMYYYY, getFormattedDateLocalDDMMMYYYY } from '@/core/time/dates';
import { addDays, practiceToday } from '@/core/time/india';
import { BlukReshudule } from '@/services/schedule';
import { BULKRESCHEDULE } from '../logs/logKinds';
import { Dialog } from '../parts/Dialog';
import { PickField } from '../parts/PickField';
import { SchedulePage, ViewLogs } from '../parts/SchedulePage';
import { placeOf, staffOf } from '../requests';
import { RescheduleDateSheet } from './RescheduleDateSheet';

const LAST_DAY = 180;
const noDays = { from: '', to: '' };

const shown = (day: string) => day && getFormattedDateLocalDDMMMYYYY(day);

/** Moves all appointments of one day to another. */
export function BlukReschedule({ navigation }: ScreenProps<'BlukReschedule'>) {
  const who = useActing();
  const { isTablet } = useWindowSize();
  const [{ from, to }, setDays] = useState(noDays);
  const [opened, setOpened] = useState<'from' | 'to' | 'success'>();
  const close = () => setOpened(undefined);
  const choose = (days: typeof noDays) => {
    setDays(days);
    close();
  };

  const getBlukReshedule = async () => {
    const body = {
      'authorizer-principal-id': { user_id: who.userId, user_type: who.userTypeCode },
      user_agent: 'app',
      user_type: who.userType,
      reschedule_from: from,
      reschedule_to: to,
      ...placeOf(who),
      ...staffOf(who),
    };
    if ((await ask(() => BlukReshudule(body), { loader: 'busy' })).ok) setOpened('success');
  };

  return (
    <>
      <SchedulePage
        navigation={navigation}
        header={<UniversalNavigationHeader title="Bulk Reschedule" goBack={navigation.goBack} />}
        hint="First, choose a date on which you want to reschedule all your appointments, then choose a date on which you want to pour all your appointments."
        next={{ title: 'Reschedule', disabled: !from || !to, onPress: getBlukReshedule }}
      >
        <ViewLogs navigation={navigation} kind={BULKRESCHEDULE} />
        <Card style={[styles.card, isTablet && styles.row]}>
          <PickField
            title="Select Date"
            value={shown(from)}
            style={isTablet && styles.half}
            onPress={() => setOpened('from')}
          />
          <PickField
            title="Select a Reschedule Date"
            value={shown(to)}
            style={isTablet && styles.half}
            onPress={() =>
              from ? setOpened('to') : showSnackBar('Please select the First field', palette.red)
            }
          />
        </Card>
        <Text variant="caption">
          Greyed-out dates indicate that there are appointments scheduled on that date or there is a
          difference in procedures, schedules, or duration from the date where appointments need to
          be rescheduled.
        </Text>
      </SchedulePage>
      {opened === 'from' && (
        <DynamicCrossModal hideNotch scrolls accessibilityLabel="Select Date" onClose={close}>
          <MonthCalendar
            minDate={practiceToday()}
            maxDate={addDays(practiceToday(), LAST_DAY)}
            markedDates={from ? { [from]: { selected: true } } : undefined}
            disableAllTouchEventsForDisabledDays
            // Which days suit depends on the first one.
            onDayPress={({ dateString }) =>
              choose({ from: dateString, to: dateString === from ? to : '' })
            }
          />
        </DynamicCrossModal>
      )}
      {opened === 'to' && (
        <RescheduleDateSheet
          from={from}
          onPick={(day) => choose({ from, to: day })}
          onClose={close}
        />
      )}
      {opened === 'success' && (
        <Dialog
          imageIcon="check-circle-outline"
          title="All Appointments Are Rescheduled"
          containt={
            <Text>
              {'All appointments for '}
              <Text variant="bold" text={getDateFormattedDDthMMMYYYY(from)} />
              {' have been rescheduled to '}
              <Text variant="bold" text={getDateFormattedDDthMMMYYYY(to)} />
            </Text>
          }
          positiveAction={() => choose(noDays)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: 12, paddingTop: 16, paddingBottom: 16 },
  row: { flexDirection: 'row' },
  half: { flex: 1 },
});
