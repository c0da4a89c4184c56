import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Text } from '@/components/Text';
import { MonthCalendar } from './MonthCalendar';
import { PeriodList } from './PeriodList';
import { DATE_RANGE, type DayRange, getMarkedDates, noRange, periodRange, pickDay } from './period';

interface Props {
  title: string;
  onClose: () => void;
  onDownload: (range: DayRange) => void;
  /** The day on whose month the calendar opens, and the last that can be picked. */
  calendar?: { current?: string; maxDate?: string };
  /** How many days after its start a range may end. */
  longestSpan?: number;
}

/** The content of a sheet that asks for the period of a report: a usual one, or days of a calendar. */
export function ReportPeriod({ title, onClose, onDownload, calendar, longestSpan }: Props) {
  const [period, setPeriod] = useState(0);
  const [isPickingDays, setIsPickingDays] = useState(false);
  const [range, setRange] = useState(noRange);
  const isReady = isPickingDays ? range.start !== '' : period !== DATE_RANGE;

  const cancel = () => {
    if (!isPickingDays) return onClose();
    setIsPickingDays(false);
    setRange(noRange);
  };
  const download = () => {
    onClose();
    onDownload(periodRange(period, range, new Date()));
  };
  return (
    <>
      <Text variant="title" accessibilityRole="header" style={styles.title} text={title} />
      {isPickingDays ? (
        <MonthCalendar
          {...calendar}
          markingType="period"
          markedDates={getMarkedDates(range)}
          onDayPress={({ dateString }) => setRange(pickDay(range, dateString, longestSpan))}
        />
      ) : (
        <PeriodList
          chosen={period}
          onChoose={(next) => {
            setPeriod(next);
            setIsPickingDays(next === DATE_RANGE);
          }}
        />
      )}
      <View style={styles.buttons}>
        <Button variant="secondary" title="Cancel" style={styles.button} onPress={cancel} />
        <Button title="Download" disabled={!isReady} style={styles.button} onPress={download} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 8 },
  buttons: { flexDirection: 'row', gap: 8, marginTop: 16 },
  button: { flex: 1, height: 44 },
});
