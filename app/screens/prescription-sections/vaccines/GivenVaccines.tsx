import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { indiaTime } from '@/core/time/india';
import { weekDays } from '@/core/time/times';
import type { VaccineRecord } from '@/screens/prescription/types';
import { givenOn, isDeletable, isOfThisVisit } from './chart';
import type { VaccineChart } from './useVaccineChart';

interface Props {
  chart: VaccineChart;
  day: string;
  onEdit: (vaccine: VaccineRecord) => void;
}

/** What was given on one day; nothing when nothing was. */
export function GivenVaccines({ chart, day, onEdit }: Props) {
  const given = givenOn(chart.groups, day);
  if (given.length === 0) return null;
  const { weekday, day: number } = indiaTime(day);
  return (
    <View style={styles.block}>
      <View style={styles.date}>
        <Text variant="caption">{weekDays[weekday]}</Text>
        <Text variant="figure">{number}</Text>
      </View>
      <View style={styles.rows}>
        {given.map((vaccine, at) => (
          <View key={at} style={styles.row}>
            <View style={styles.name}>
              <Text variant="strong">{vaccine.name}</Text>
              {!!vaccine.vaccine_brand_name && (
                <Text variant="caption">{vaccine.vaccine_brand_name}</Text>
              )}
            </View>
            {isOfThisVisit(vaccine, chart.prescriptionId) && (
              <IconButton
                icon="pencil-outline"
                label={`Edit ${vaccine.name}`}
                size={20}
                onPress={() => onEdit(vaccine)}
              />
            )}
            {isDeletable(vaccine, chart.prescriptionId) && (
              <IconButton
                icon="trash-can-outline"
                label={`Delete ${vaccine.name}`}
                size={20}
                onPress={() => chart.hitDeleteVaccination(vaccine)}
              />
            )}
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flexDirection: 'row', gap: 12, marginBottom: 12 },
  date: {
    width: 52,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: palette.lightPrimary1,
  },
  rows: { flex: 1, gap: 8 },
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 12,
    borderRadius: 8,
    backgroundColor: palette.vaccinebackground,
  },
  name: { flex: 1, paddingVertical: 8 },
});
