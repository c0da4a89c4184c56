import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { DateBox } from '@/components/DateBox';
import { Fact } from '@/components/Fact';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { rounded } from './numbers';
import type { GrowthChartVisit } from './types';

interface Props {
  visit: GrowthChartVisit;
  isSelected: boolean;
  onPress: () => void;
}

const amount = (value = 0) => (value > 0 ? String(rounded(value)) : '-');

export function VisitCard({ visit, isSelected, onPress }: Props) {
  const { isTablet } = useWindowSize();
  const { date, monthYear, measured } = visit;
  const facts = [
    ['Weight (KG)', amount(visit.weight)],
    ['Height/Length (Cm)', amount(visit.height)],
    ['BMI', amount(visit.bmi)],
    ['HC (Cm)', amount(visit.headCircum)],
    ['Measured', measured ? measured.charAt(0).toUpperCase() + measured.slice(1) : '-'],
  ];
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`Visit of ${date} ${monthYear}: ${facts.map((fact) => fact.join(' ')).join(', ')}`}
      aria-selected={isSelected}
      onPress={onPress}
    >
      <Card style={[styles.card, isSelected && styles.selected]}>
        <DateBox day={date} month={monthYear} width={76} />
        <View style={styles.facts}>
          {facts.map(([caption, value], place) => (
            <Fact
              key={caption}
              caption={caption}
              value={value}
              style={{ width: isTablet ? '20%' : phoneWidths[place], paddingRight: 4 }}
            />
          ))}
        </View>
      </Card>
    </Pressable>
  );
}

/** Two facts in the first row, three in the second. */
const phoneWidths = ['40%', '60%', '25%', '33%', '42%'] as const;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingBottom: 12,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: palette.white,
  },
  selected: { borderColor: palette.primary },
  facts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', rowGap: 6 },
});
