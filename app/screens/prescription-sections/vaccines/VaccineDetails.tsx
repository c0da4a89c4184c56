import { StyleSheet, View } from 'react-native';
import { TextInputWithUnit } from '@/components/form/TextInputWithUnit';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { pageTouches } from '@/platform/touchWhileTyping';
import { weightError } from '@/screens/prescription/measureRange';
import { DateField } from '../frame/DateField';
import { Labelled } from '../frame/StepCard';
import { BrandField } from './BrandField';
import { type Entry, heightUnits, otherUnit, typedMeasure, weightUnits } from './entry';
import type { BrandChoice } from './useBrand';

export const dateLabels = { scheduled_date: 'Due Date', vaccinated_date: 'Vaccinated Date' };

export type DateName = keyof typeof dateLabels;

interface Props {
  name: string;
  entry: Entry;
  brand: BrandChoice;
  isReadOnly: boolean;
  onChange: (changes: Partial<Entry>) => void;
  onPickDate: (date: DateName) => void;
}

/** What is recorded with one vaccine. */
export function VaccineDetails({ name, entry, brand, isReadOnly, onChange, onPickDate }: Props) {
  const { isTablet } = useWindowSize();

  const date = (field: DateName) => (
    <View style={styles.half}>
      <Labelled label={dateLabels[field]}>
        <DateField
          label={dateLabels[field]}
          day={entry[field]}
          disabled={isReadOnly}
          onPress={() => onPickDate(field)}
        />
      </Labelled>
    </View>
  );

  const measure = (
    label: string,
    field: 'height' | 'weight' | 'head_circumference',
    unit = '',
    switchUnit?: () => void,
    error = '',
  ) => (
    <View style={styles.half}>
      <Labelled label={label}>
        <TextInputWithUnit
          accessibilityLabel={label}
          value={entry[field]}
          unit={unit}
          error={error}
          showArrow={!!switchUnit && !isReadOnly}
          textInputProps={{ keyboardType: 'numeric', editable: !isReadOnly }}
          mainContainer={styles.measure}
          containerStyle={[styles.box, isReadOnly && styles.readOnly, error !== '' && styles.wrong]}
          textInputStyle={!isTablet && styles.narrow}
          onPressLeftArrow={switchUnit}
          onPressRightArrow={switchUnit}
          onChangeText={(text) => onChange({ [field]: typedMeasure(text) ?? entry[field] })}
        />
      </Labelled>
    </View>
  );

  return (
    <View {...pageTouches} style={styles.form}>
      <View>
        <Text variant="title" accessibilityRole="header" text="Vaccine Details" />
        <Text variant="secondary" text={name} style={styles.name} />
      </View>
      <BrandField choice={brand} isReadOnly={isReadOnly} />
      <View style={styles.row}>
        {date('scheduled_date')}
        {date('vaccinated_date')}
      </View>
      <View style={styles.row}>
        {measure('Height', 'height', entry.height_unit, () =>
          onChange({ height_unit: otherUnit(entry.height_unit, heightUnits) }),
        )}
        {measure(
          'Weight',
          'weight',
          entry.weight_unit,
          () => onChange({ weight_unit: otherUnit(entry.weight_unit, weightUnits) }),
          weightError(entry.weight, entry.weight_unit),
        )}
      </View>
      <View style={styles.row}>{measure('Head Circumference', 'head_circumference', 'cm')}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16 },
  name: { marginTop: 2, color: palette.navyTwo },
  row: { flexDirection: 'row', gap: 10 },
  half: { flex: 1 },
  measure: { marginBottom: 0 },
  box: { borderColor: palette.warmGrey12 },
  narrow: { paddingRight: 2 },
  readOnly: { backgroundColor: palette.warmGrey9 },
  wrong: { borderColor: palette.red },
});
