import { type Ref, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import type { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { VitalsTextField } from '@/components/form/VitalsTextField';
import { addDays, practiceToday } from '@/core/time/india';
import { weightError } from '@/screens/prescription/measureRange';
import { isVitalText, type Measurement, type VitalEntry } from '@/screens/prescription/vitals';
import { DayPickerSheet } from '../frame/DayPickerSheet';
import { finishTyping } from '../frame/typing';
import { dayOfLmp, lmpOfDay, lmpText } from './lmp';

export type VitalChange = Partial<Pick<VitalEntry, 'value' | 'selectedUnit' | 'isTyped'>>;

interface Props {
  measurement: Measurement;
  entry: VitalEntry;
  onChange: (change: VitalChange) => void;
  onBlur?: () => void;
  inputRef?: Ref<FloatingTitleTextInputField>;
  style?: StyleProp<ViewStyle>;
}

/** One entry of a vitals record: typed, worked out, or, for the LMP, picked on a calendar. */
export function VitalField(props: Props) {
  const { measurement, entry, onChange } = props;
  if (measurement === 'lmp') return <LmpField {...props} />;
  const value = String(entry.value ?? '');
  const error = measurement === 'weight' ? weightError(value, entry.selectedUnit) : '';
  const shown = { ...entry, value, error };
  return (
    <VitalsTextField
      {...shown}
      isNotEditable={measurement === 'bmi'}
      getRef={props.inputRef}
      containerStyles={props.style}
      setValue={(text) => isVitalText(text, value) && onChange({ value: text, isTyped: true })}
      setSelectedUnit={(selectedUnit) => onChange({ selectedUnit, isTyped: true })}
      handleOnBlur={props.onBlur}
    />
  );
}

function LmpField({ entry, onChange, style }: Props) {
  const [isCalendarOpen, setIsCalendarOpen] = useState(false);
  const lmp = String(entry.value ?? '');
  const clear = () => onChange({ value: '' });
  return (
    <>
      <VitalsTextField
        {...entry}
        value={lmpText(lmp)}
        isNotEditable={lmp === ''}
        containerStyles={style}
        selectedImagePath="calendar-month-outline"
        setValue={(text) => text === '' && clear()}
        handleOnKeyPress={({ nativeEvent }) => nativeEvent.key === 'Backspace' && clear()}
        onIconPress={() => {
          finishTyping();
          setIsCalendarOpen(true);
        }}
      />
      {isCalendarOpen && (
        <DayPickerSheet
          label="LMP"
          chosen={dayOfLmp(lmp, practiceToday())}
          lastDay={addDays(practiceToday(), -1)}
          onPick={(day) => onChange({ value: lmpOfDay(day, practiceToday()) })}
          onClose={() => setIsCalendarOpen(false)}
        />
      )}
    </>
  );
}

/** Holds the fields: one to a line on phones, two on tablets. */
export function VitalsGrid(props: ViewProps) {
  return <View {...props} style={styles.grid} />;
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
});
