import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { RadioMark } from '@/components/form/RadioMark';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { practiceToday } from '@/core/time/india';
import { Pressable } from '@/platform/pressable';
import { SET_FOLLOW_UP } from '@/screens/prescription/slice';
import { DateField } from '../frame/DateField';
import { DayPickerSheet } from '../frame/DayPickerSheet';
import { usePrescription } from '../frame/prescriptionState';
import { Labelled, StepCard } from '../frame/StepCard';
import { finishTyping } from '../frame/typing';
import {
  checkExactDaysThreshold,
  getPeriodDate,
  lastFollowUpDay,
  type Period,
  periods,
} from './periods';

const LABEL = 'Next Follow-Up Date';

const handlePeriod = (period: Period) => put(SET_FOLLOW_UP, getPeriodDate(period, practiceToday()));
const deleteDate = () => put(SET_FOLLOW_UP, '');

export function FollowUpCard() {
  const day = usePrescription(({ followUpDate }) => followUpDate);
  const [isPicking, setIsPicking] = useState(false);
  const { isTablet } = useWindowSize();
  const today = practiceToday();
  const marked = checkExactDaysThreshold(day, today);
  return (
    <>
      <StepCard header="Patient Follow-Up">
        <View accessibilityRole="radiogroup" style={styles.periods}>
          {periods.map((period, at) => (
            <View key={period.days} style={[styles.cell, isTablet && styles.third]}>
              <Pressable
                accessibilityRole="radio"
                accessibilityLabel={period.label}
                aria-checked={at === marked}
                style={[styles.period, at === marked && styles.marked]}
                onPress={() => handlePeriod(period)}
              >
                <Text variant="input">{period.label}</Text>
                <RadioMark isSelected={at === marked} />
              </Pressable>
            </View>
          ))}
        </View>
        <Labelled label={LABEL}>
          <DateField
            label={LABEL}
            day={day}
            onPress={() => {
              finishTyping();
              setIsPicking(true);
            }}
          >
            {day !== '' && (
              <IconButton
                icon="trash-can-outline"
                label="Delete the date"
                size={20}
                onPress={deleteDate}
              />
            )}
          </DateField>
        </Labelled>
      </StepCard>
      {isPicking && (
        <DayPickerSheet
          label={LABEL}
          chosen=""
          firstDay={today}
          lastDay={lastFollowUpDay(today)}
          onPick={(picked) => put(SET_FOLLOW_UP, picked)}
          onClose={() => setIsPicking(false)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  periods: { flexDirection: 'row', flexWrap: 'wrap', margin: -4 },
  cell: { width: '100%', padding: 4 },
  third: { width: '33.33%' },
  period: {
    height: 46,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey3,
  },
  marked: { borderColor: palette.primary, backgroundColor: palette.selectedFilterBG },
});
