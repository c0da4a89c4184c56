import { memo, type Ref, useCallback, useEffect, useImperativeHandle, useRef } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { getFormattedDateFromDateStr } from '@/core/time/dates';
import type { CalendarDay } from '@/core/time/slots';
import { passedByTab } from '@/platform/keyboardFocus';
import { Pressable } from '@/platform/pressable';

export interface DateStripHandle {
  /** Brings a day to the front of the strip, also one that was never drawn. */
  scrollToIndex: (target: { index: number; animated?: boolean }) => void;
}

interface Props {
  days: CalendarDay[];
  /** An index outside the list highlights nothing. */
  selectedDay: number;
  onSelectDate: (index: number) => void;
  ref?: Ref<DateStripHandle>;
}

/** Every day is this wide, so that any of them is found without measuring. */
const DAY_WIDTH = 50;

const getItemLayout = (_: unknown, index: number) => ({
  length: DAY_WIDTH,
  offset: DAY_WIDTH * index,
  index,
});

/** A row of calendar days. It opens at the chosen one. */
export function DateSelectorStrip({ days, selectedDay, onSelectDate, ref }: Props) {
  const list = useRef<FlatList<CalendarDay>>(null);
  const scrollToIndex = useCallback<DateStripHandle['scrollToIndex']>(
    ({ index, animated = true }) =>
      list.current?.scrollToOffset({ offset: DAY_WIDTH * Math.max(0, index), animated }),
    [],
  );
  useImperativeHandle(ref, () => ({ scrollToIndex }), [scrollToIndex]);
  const firstChosen = useRef(selectedDay);
  useEffect(() => {
    if (firstChosen.current > 0) scrollToIndex({ index: firstChosen.current, animated: false });
  }, [scrollToIndex]);

  const newest = useRef(onSelectDate);
  newest.current = onSelectDate;
  const select = useCallback((index: number) => newest.current(index), []);

  return (
    <FlatList
      ref={list}
      horizontal
      accessibilityRole="radiogroup"
      accessibilityLabel="Days"
      data={days}
      extraData={selectedDay}
      keyExtractor={({ completeDate }) => completeDate}
      getItemLayout={getItemLayout}
      initialNumToRender={16}
      windowSize={10}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      renderItem={({ item, index }) => (
        <Day
          day={item}
          index={index}
          isSelected={index === selectedDay}
          // Half a year of days lies before the slots.
          isStop={index === (days[selectedDay] ? selectedDay : 0)}
          onPress={select}
        />
      )}
    />
  );
}

interface DayProps {
  day: CalendarDay;
  index: number;
  isSelected: boolean;
  /** The one day that the Tab key comes to; the arrows lead to the others. */
  isStop: boolean;
  onPress: (index: number) => void;
}

const Day = memo(function Day({ day, index, isSelected, isStop, onPress }: DayProps) {
  const ink = isSelected && styles.chosenText;
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={`${day.weekDayFull}, ${getFormattedDateFromDateStr(day.completeDate)}`}
      aria-checked={isSelected}
      {...(!isStop && passedByTab)}
      style={[styles.day, isSelected && styles.chosen]}
      onPress={() => onPress(index)}
    >
      <Text style={ink}>{day.weekDay}</Text>
      <Text variant="header" style={ink}>
        {day.date}
      </Text>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0, height: 65 },
  day: {
    width: DAY_WIDTH,
    height: 65,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    borderRadius: 12,
    backgroundColor: palette.white,
    opacity: 0.5,
  },
  chosen: { backgroundColor: palette.primary, opacity: 1 },
  chosenText: { color: palette.white },
});
