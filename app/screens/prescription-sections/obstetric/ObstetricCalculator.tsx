import { type ReactNode, type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextInputWithUnit } from '@/components/form/TextInputWithUnit';
import { Icon } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { BottomPopupModal } from '@/components/modals/BottomPopupModal';
import { DynamicCrossModal } from '@/components/modals/DynamicCrossModal';
import { Text } from '@/components/Text';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { practiceToday } from '@/core/time/india';
import { Pressable } from '@/platform/pressable';
import { currentPrescription } from '@/screens/prescription/currentPrescription';
import { USUAL_CYCLE } from '@/screens/prescription/obstetric';
import { RESET_OBSTETRIC_DETAILS, SET_OBSTETRIC_DETAILS } from '@/screens/prescription/slice';
import { DayPickerSheet } from '../frame/DayPickerSheet';
import { NoteBox } from '../frame/NoteBox';
import { usePrescription } from '../frame/prescriptionState';
import { Labelled, StepCard } from '../frame/StepCard';
import { finishTyping } from '../frame/typing';
import { usePrintSwitch } from '../history/usePrintSwitch';
import { CountSlider } from './CountSlider';
import { cycleOf, type ObstetricEntry, obstetricCalculations, storedDay } from './calculator';

const meanings = {
  LMP: 'Last Menstrual Period',
  EDD: 'Estimated date of delivery',
  EGA: 'Estimated gestational age',
};

function enter(entry: ObstetricEntry): void {
  const changes = obstetricCalculations(currentPrescription().obstetricDetails, entry, new Date());
  if (changes) put(SET_OBSTETRIC_DETAILS, changes);
}

/** The dates and the age of a pregnancy: any one of them sets the others. */
export function ObstetricCalculator({ ref }: { ref?: Ref<View> }) {
  const { gear, sheet } = usePrintSwitch('ObstetricCalculator');
  return (
    <View ref={ref} collapsable={false}>
      <StepCard header="Obstetric Calculator" {...gear}>
        <DateField kind="LMP" field="lmp_date" />
        <DateField kind="EDD" field="edd_date" />
        <Explained label="EGA">
          <View style={styles.age}>
            <AgeInput kind="EGA_WEEKS" field="ega_weeks" unit="Weeks" />
            <AgeInput kind="EGA_DAYS" field="ega_days" unit="Days" />
          </View>
        </Explained>
        <Labelled label="Cycle Length in days">
          <Cycle />
        </Labelled>
        <Labelled label="Note">
          <Note />
        </Labelled>
      </StepCard>
      {sheet}
    </View>
  );
}

function Explained({ label, children }: { label: keyof typeof meanings; children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  const close = () => setIsOpen(false);
  const info = (
    <IconButton
      icon="information-outline"
      size={18}
      label={`About ${label}`}
      hitSlop={{ top: 4, bottom: 4 }}
      style={styles.info}
      onPress={() => {
        finishTyping();
        setIsOpen(true);
      }}
    />
  );
  return (
    <Labelled label={label} beside={info}>
      {children}
      {isOpen && (
        <DynamicCrossModal
          hideNotch
          accessibilityLabel={label}
          subContainerStyle={styles.meaningSheet}
          onClose={close}
          onRequestClose={close}
        >
          <BottomPopupModal
            title=""
            body={meanings[label]}
            bodyStyle={styles.meaning}
            close={close}
          />
        </DynamicCrossModal>
      )}
    </Labelled>
  );
}

function DateField({ kind, field }: { kind: 'LMP' | 'EDD'; field: 'lmp_date' | 'edd_date' }) {
  const date = usePrescription(({ obstetricDetails }) => obstetricDetails[field]);
  const [isOpen, setIsOpen] = useState(false);
  return (
    <Explained label={kind}>
      <View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`${kind}, ${date || 'Select Date'}`}
          style={styles.date}
          onPress={() => {
            finishTyping();
            setIsOpen(true);
          }}
        >
          <Text variant="input" style={!date && styles.placeholder}>
            {date || 'Select Date'}
          </Text>
          <Icon name="calendar-month-outline" />
        </Pressable>
        {date ? (
          <IconButton
            icon="close-circle-outline"
            color={palette.brownishGrey}
            label={`Clear ${kind}`}
            hitSlop={{ top: 4, bottom: 4 }}
            size={20}
            style={styles.clear}
            onPress={() => put(RESET_OBSTETRIC_DETAILS)}
          />
        ) : null}
      </View>
      {isOpen && (
        <DayPickerSheet
          label={kind}
          chosen={storedDay(date)}
          lastDay={kind === 'LMP' ? practiceToday() : undefined}
          onPick={(value) => enter({ kind, value })}
          onClose={() => setIsOpen(false)}
        />
      )}
    </Explained>
  );
}

interface AgeInputProps {
  kind: 'EGA_WEEKS' | 'EGA_DAYS';
  field: 'ega_weeks' | 'ega_days';
  unit: string;
}

function AgeInput({ kind, field, unit }: AgeInputProps) {
  return (
    <TextInputWithUnit
      unit={unit}
      value={usePrescription(({ obstetricDetails }) => obstetricDetails[field])}
      textInputProps={{ keyboardType: 'number-pad', selectTextOnFocus: true }}
      mainContainer={styles.ageInput}
      containerStyle={styles.ageBox}
      onChangeText={(value) => enter({ kind, value })}
    />
  );
}

function Cycle() {
  return (
    <CountSlider
      label="Cycle Length in days"
      count={usePrescription(({ obstetricDetails }) => cycleOf(obstetricDetails))}
      min_count={10}
      max_count={40}
      initial_count={USUAL_CYCLE}
      min_limit_count={21}
      onSlideEnd={(value) => {
        enter({ kind: 'CYCLE_LENGTH', value });
        finishTyping();
      }}
    />
  );
}

function Note() {
  return (
    <NoteBox
      accessibilityLabel="Note"
      maxLength={300}
      value={usePrescription(({ obstetricDetails }) => obstetricDetails.note ?? '')}
      onChangeText={(note) => put(SET_OBSTETRIC_DETAILS, { note })}
    />
  );
}

const styles = StyleSheet.create({
  info: { height: 36, marginVertical: -8, marginLeft: -14 },
  meaningSheet: { paddingTop: 8 },
  meaning: { marginTop: 0, textAlign: 'center', textTransform: 'none' },
  date: {
    height: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
  },
  placeholder: { color: palette.warmGrey },
  clear: { position: 'absolute', top: 4, right: 44 },
  age: { flexDirection: 'row', gap: 12 },
  ageBox: { borderColor: palette.warmGrey12 },
  ageInput: { flex: 1, marginBottom: 0 },
});
