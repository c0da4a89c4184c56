import { createContext, useContext, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { DateData } from 'react-native-calendars';
import { FailedLine } from '@/components/lists/FailedLine';
import { MonthCalendar } from '@/components/pickers/MonthCalendar';
import { Text } from '@/components/Text';
import { useLoaded } from '@/core/requests/useLoaded';
import { useSettled } from '@/core/requests/useSettled';
import { palette, typography } from '@/core/theme';
import { addDays, practiceToday } from '@/core/time/india';
import { Pressable } from '@/platform/pressable';
import { countByDay, type DayTotals } from './countByDay';

const LAST_DAY = 180;
const MONTH_MS = 500;

interface DayCounts {
  counts: DayTotals;
  isLoading: boolean;
  onPickDay: (day: string) => void;
}

const DayCountsContext = createContext<DayCounts>({
  counts: {},
  isLoading: false,
  onPickDay: () => {},
});

/** A month in which each day says how many appointments it has. */
export function CountsCalendar({ onPickDay }: Pick<DayCounts, 'onPickDay'>) {
  const [month, setMonth] = useState(() => practiceToday().slice(0, 7));
  const load = useDayCounts(month);
  const counts = load.face === 'ready' ? load.data : {};
  const isLoading = load.face === 'loading';
  const showMonth = ({ dateString }: DateData) => setMonth(dateString.slice(0, 7));
  return (
    <DayCountsContext.Provider value={{ counts, isLoading, onPickDay }}>
      <View>
        <MonthCalendar dayComponent={DayComponent} onMonthChange={showMonth} />
        {isLoading && (
          <View style={styles.loading}>
            <ActivityIndicator size="large" color={palette.primary} accessibilityLabel="Loading" />
          </View>
        )}
      </View>
      {load.face === 'failed' && (
        <FailedLine text="The appointments could not be counted" onRetry={load.reload} />
      )}
    </DayCountsContext.Provider>
  );
}

/** The numbers of the month in view, "2024-03", by day. */
function useDayCounts(shown: string) {
  // Whoever leafs on asks only for the month at which they stop.
  const settled = useSettled(shown, MONTH_MS);
  return useLoaded([shown], (need) => countByDay(need, shown), { when: shown === settled });
}

/** One day of the month. */
function DayComponent({ date, state }: { date?: DateData; state?: string }) {
  const { counts, isLoading, onPickDay } = useContext(DayCountsContext);
  if (!date) return null;
  const day = date.dateString;
  const total = counts[day];
  const isTooLate = day > addDays(practiceToday(), LAST_DAY);
  const isGrey = isLoading || isTooLate || state === 'disabled';
  const isToday = day === practiceToday();
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={total ? `${day}, ${total} appointments` : day}
      aria-disabled={isTooLate}
      disabled={isTooLate}
      style={({ pressed }) => [styles.day, pressed && styles.pressed]}
      onPress={() => onPickDay(day)}
    >
      <Text style={[styles.number, isToday && styles.today, isGrey && styles.grey]}>
        {date.day}
      </Text>
      <Text style={styles.total}>{total ?? ''}</Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  loading: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  day: { width: 44, height: 40, alignItems: 'center' },
  pressed: { opacity: 0.5 },
  number: { fontSize: 15 },
  today: { color: palette.indicator, fontFamily: typography.secondary },
  grey: { color: palette.warmGrey12 },
  total: {
    fontSize: 12,
    fontFamily: typography.secondary,
    color: palette.navyTwo,
    textDecorationLine: 'underline',
  },
});
