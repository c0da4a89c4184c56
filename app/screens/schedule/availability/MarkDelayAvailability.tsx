import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fact } from '@/components/Fact';
import { Icon } from '@/components/Icon';
import { GripSheet } from '@/components/modals/GripSheet';
import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { Text } from '@/components/Text';
import { Veil } from '@/components/Veil';
import { ask } from '@/core/requests/ask';
import { palette } from '@/core/theme';
import { getFormattedDateLocal } from '@/core/time/dates';
import { addDays, practiceToday } from '@/core/time/india';
import { getTimeSlotFromTime } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import { showdelaydates } from '@/services/schedule';
import type { MarkDelayInfo } from '../records';
import { monthSpan } from '../requests';

const LAST_DAY = 180;

interface Props {
  /** Empty when it could not be read. */
  infoMarkDelayData?: MarkDelayInfo;
  close: () => void;
}

/** One delay that was marked on a range, and a calendar of the others. */
export function MarkDelayAvailability({ infoMarkDelayData = {}, close }: Props) {
  const [shown, setShown] = useState(infoMarkDelayData);
  /** The delays of the calendar's month; none while it is closed. */
  const [held, setHeld] = useState<MarkDelayInfo[]>();
  const [isLoading, setIsLoading] = useState(false);
  const day = getFormattedDateLocal(shown.date);

  const fetchMonthDateforMarkeDelay = async (dayOfMonth: string) => {
    setIsLoading(true);
    const body = { schedule_id: shown.doctor_schedule_id, ...monthSpan(dayOfMonth) };
    const answer = await ask(() => showdelaydates(body), {
      accept: (reply) => Array.isArray(reply?.schedules),
    });
    setIsLoading(false);
    if (answer.ok) setHeld(answer.reply.schedules);
  };

  return (
    <GripSheet onClose={close}>
      <View style={styles.row}>
        <Text variant="header" accessibilityRole="header" style={styles.half}>
          Delay Marked For
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Delayed days, ${day}`}
          disabled={shown.doctor_schedule_id === undefined}
          style={styles.day}
          onPress={() => fetchMonthDateforMarkeDelay(practiceToday())}
        >
          <Icon name="calendar-month-outline" size={22} />
          <Text variant="strong" style={styles.link} text={day} />
        </Pressable>
      </View>
      <View style={[styles.row, styles.times]}>
        <Fact
          isStrong
          caption="Slot Start Time"
          value={getTimeSlotFromTime(shown.start_time)}
          style={styles.half}
        />
        <Fact
          isStrong
          caption="Slot End Time"
          value={getTimeSlotFromTime(shown.end_time)}
          style={styles.half}
        />
      </View>
      {isLoading && !held && <Veil />}
      {held && (
        <GripSheet
          accessibilityLabel="Delayed days"
          onClose={() => isLoading || setHeld(undefined)}
        >
          <DelayCalendar
            delays={held}
            onMonth={fetchMonthDateforMarkeDelay}
            onPick={(delay) => {
              setShown(delay);
              setHeld(undefined);
            }}
          />
          {isLoading && <Veil />}
        </GripSheet>
      )}
    </GripSheet>
  );
}

interface CalendarProps {
  delays: MarkDelayInfo[];
  onMonth: (dayOfMonth: string) => void;
  onPick: (delay: MarkDelayInfo) => void;
}

/** Only the days with a delay can be pressed. */
function DelayCalendar({ delays, onMonth, onPick }: CalendarProps) {
  const today = practiceToday();
  const enabled = Object.fromEntries(delays.map(({ date }) => [date, { disabled: false }]));
  return (
    <MonthCalendar
      disabledByDefault
      disableAllTouchEventsForDisabledDays
      maxDate={addDays(today, LAST_DAY)}
      markedDates={{ [today]: { disabled: true }, ...enabled }}
      theme={{ todayTextColor: palette.primary }}
      onMonthChange={({ dateString }) => onMonth(dateString)}
      onDayPress={({ dateString }) => {
        const delay = delays.find(({ date }) => date === dateString);
        if (delay) onPick(delay);
      }}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 9 },
  times: { minHeight: 40, alignItems: 'flex-start', marginTop: 12, marginBottom: 16 },
  half: { flex: 1 },
  day: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 8 },
  link: { color: palette.navyTwo },
});
