import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Divider } from '@/components/Divider';
import { FilterButtons } from '@/components/filters/FilterButtons';
import { Icon } from '@/components/Icon';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { type DayRange, noRange } from '@/components/pickers/period';
import { Text } from '@/components/Text';
import { deferred } from '@/core/navigation/deferred';
import { palette, typography } from '@/core/theme';
import { practiceToday } from '@/core/time/india';
import { Pressable } from '@/platform/pressable';
import {
  datesOf,
  getFormattedDate,
  getMarkedDates,
  type Period,
  periods,
  rangeAfterTap,
} from './periods';

const MonthCalendar = deferred(() => import('@/components/pickers/MonthCalendar'), 'MonthCalendar');

/** What is ticked and picked in the sheet. It is kept while the sheet is closed. */
export interface PeriodChoice {
  period: Period;
  range: DayRange;
}

interface Props {
  choice: PeriodChoice;
  /** That of the list on show. */
  applied: Period;
  daysWithFiles: readonly string[];
  onChange: (choice: PeriodChoice) => void;
  onApply: (choice: PeriodChoice) => void;
  onClose: () => void;
}

export function PeriodSheet({ choice, applied, daysWithFiles, onChange, onApply, onClose }: Props) {
  const [showsCalendar, setShowsCalendar] = useState(false);
  const today = practiceToday();
  const marks = getMarkedDates(daysWithFiles, choice.range, today);
  const { start_date, end_date } = datesOf('Date Range', choice.range, today);

  const onPressCancel = () => {
    onChange({ period: applied, range: noRange });
    setShowsCalendar(false);
  };
  const close = showsCalendar ? onPressCancel : onClose;

  const option = (period: Period) => {
    const isTicked = period === choice.period;
    return (
      <Pressable
        key={period}
        accessibilityRole="radio"
        accessibilityLabel={period}
        aria-checked={isTicked}
        style={styles.option}
        onPress={() => {
          onChange({ ...choice, period });
          setShowsCalendar(period === 'Date Range');
        }}
      >
        <View style={styles.texts}>
          <Text variant="input" style={isTicked && styles.ticked}>
            {period}
          </Text>
          {isTicked && period === 'Date Range' && (
            <Text variant="caption">
              {getFormattedDate(start_date)}-{getFormattedDate(end_date)}
            </Text>
          )}
        </View>
        <Icon
          name={isTicked ? 'check-circle' : 'check-circle-outline'}
          color={isTicked ? palette.primary : palette.warmGrey12}
        />
      </Pressable>
    );
  };

  return (
    <DynamicCrossModal
      hideNotch
      accessibilityLabel="Filter"
      subContainerStyle={styles.panel}
      onClose={close}
      onRequestClose={close}
      footer={
        <>
          <Divider />
          <FilterButtons
            quiet={
              showsCalendar
                ? { title: 'Cancel', onPress: onPressCancel }
                : { title: 'Reset', onPress: () => onApply({ ...choice, period: 'All' }) }
            }
            main={{
              title: 'Select',
              onPress: () => (showsCalendar ? setShowsCalendar(false) : onApply(choice)),
            }}
          />
        </>
      }
    >
      {showsCalendar ? (
        <MonthCalendar
          disabledByDefault
          markingType="period"
          markedDates={marks}
          onDayPress={({ dateString: day }) => {
            if (!marks[day]?.isEnabledDate) return;
            onChange({ ...choice, range: rangeAfterTap(choice.range, day) });
          }}
        />
      ) : (
        <View accessibilityRole="radiogroup">{periods.map(option)}</View>
      )}
    </DynamicCrossModal>
  );
}

const styles = StyleSheet.create({
  panel: { paddingTop: 16, paddingBottom: 20 },
  option: { minHeight: 52, flexDirection: 'row', alignItems: 'center' },
  texts: { flex: 1 },
  ticked: { fontFamily: typography.secondary },
});
