import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { FailedLine } from '@/components/lists/FailedLine';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { addDays, indiaTime, practiceToday } from '@/core/time/india';
import { month_names_full } from '@/core/time/times';
import { Pressable } from '@/platform/pressable';
import type { VaccineRecord } from '@/screens/prescription/types';
import { DayPickerSheet } from '../frame/DayPickerSheet';
import { finishTyping } from '../frame/typing';
import { getMarkedDates } from './chart';
import { GivenVaccines } from './GivenVaccines';
import { useVaccineChart } from './useVaccineChart';
import { VaccineDropDown } from './VaccineDropDown';
import { VaccineNotes } from './VaccineNotes';
import { WeekStrip } from './WeekStrip';

/** The chosen day, the first one of the strip, and the one whose month is named. */
const around = (day: string) => ({ chosen: day, firstDay: addDays(day, -3), named: day });

/** The patient's vaccines day by day, above the notes on them. */
export function ChartCard() {
  const chart = useVaccineChart();
  const [days, setDays] = useState(() => around(practiceToday()));
  const [isPicking, setIsPicking] = useState(false);
  const [sheet, setSheet] = useState<{ edited?: VaccineRecord }>();
  const month = month_names_full[indiaTime(days.named).month];
  const openSheet = (edited?: VaccineRecord) => {
    finishTyping();
    setSheet({ edited });
  };

  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${month}, choose a day`}
          style={styles.month}
          onPress={() => {
            finishTyping();
            setIsPicking(true);
          }}
        >
          <Text variant="header">{month}</Text>
          <Icon name="chevron-down" size={20} />
        </Pressable>
        <IconButton icon="plus" size={28} label="Record a vaccine" onPress={() => openSheet()} />
      </View>
      <WeekStrip
        firstDay={days.firstDay}
        chosen={days.chosen}
        onChoose={(day) => setDays({ ...days, chosen: day, named: day })}
        onMove={(firstDay) => setDays({ ...days, firstDay, named: firstDay })}
      />
      {chart.load.face === 'failed' && (
        <FailedLine
          text="The vaccines could not be loaded"
          style={styles.failed}
          onRetry={chart.load.reload}
        />
      )}
      <GivenVaccines chart={chart} day={days.chosen} onEdit={openSheet} />
      <VaccineNotes prescriptionId={chart.prescriptionId} />
      {isPicking && (
        <DayPickerSheet
          label="Days of vaccination"
          chosen={days.chosen}
          dots={getMarkedDates(chart.groups)}
          onPick={(day) => setDays(around(day))}
          onClose={() => setIsPicking(false)}
        />
      )}
      {sheet && (
        <VaccineDropDown
          chart={chart}
          editSelectedVaccine={sheet.edited}
          // A save that answers late closes its own sheet, not the next one.
          closeDropdown={() => setSheet((open) => (open === sheet ? undefined : open))}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.lightGrey,
    backgroundColor: palette.white,
  },
  top: { flexDirection: 'row', justifyContent: 'space-between', marginRight: -10 },
  month: { height: 44, flexDirection: 'row', alignItems: 'center', gap: 4 },
  failed: { marginBottom: 16 },
});
