import { StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { Text } from '@/components/Text';
import { useSwipe } from '@/components/tabs/useSwipe';
import { palette } from '@/core/theme';
import { getDDMMYYY } from '@/core/time/dates';
import { addDays, indiaTime } from '@/core/time/india';
import { weekDays } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';

interface Props {
  /** Days are YYYY-MM-DD. */
  firstDay: string;
  chosen: string;
  onChoose: (day: string) => void;
  /** A swipe has asked for the week that begins on this day. */
  onMove: (firstDay: string) => void;
}

/** Seven days to choose from. */
export function WeekStrip({ firstDay, chosen, onChoose, onMove }: Props) {
  const swipe = useSwipe(
    () => onMove(addDays(firstDay, 7)),
    () => onMove(addDays(firstDay, -7)),
  );
  return (
    <View {...swipe} accessibilityRole="radiogroup" accessibilityLabel="Days">
      <Appear key={firstDay} style={styles.week}>
        {weekDays.map((_, at) => {
          const day = addDays(firstDay, at);
          const { weekday, day: number } = indiaTime(day);
          const isChosen = day === chosen;
          return (
            <Pressable
              key={day}
              accessibilityRole="radio"
              accessibilityLabel={getDDMMYYY(day)}
              aria-checked={isChosen}
              style={styles.day}
              onPress={() => onChoose(day)}
            >
              <Text variant="caption" selectable={false} text={weekDays[weekday]} />
              <View style={[styles.badge, isChosen && styles.chosen]}>
                <Text variant="button" selectable={false} style={isChosen && styles.chosenText}>
                  {number}
                </Text>
              </View>
            </Pressable>
          );
        })}
      </Appear>
    </View>
  );
}

const styles = StyleSheet.create({
  week: { height: 80, flexDirection: 'row', marginHorizontal: -8 },
  day: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 6 },
  badge: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
  },
  chosen: { backgroundColor: palette.primary },
  chosenText: { color: palette.white },
});
