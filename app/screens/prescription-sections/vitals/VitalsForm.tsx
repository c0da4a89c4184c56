import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { showSnackBar } from '@/core/notices/snackbar';
import { palette } from '@/core/theme';
import {
  isMistyped,
  type Measurement,
  type VitalEntry,
  type VitalsRecord,
} from '@/screens/prescription/vitals';
import { VitalField, VitalsGrid } from './VitalField';

interface Props {
  stored: VitalsRecord;
  /** An LMP that isn't shown stays in the record as it is. */
  showsLmp: boolean;
  isSaving: boolean;
  onSave: (vitals: VitalsRecord) => void;
}

/** All vitals of an appointment on one card. Nothing leaves it before "Save". */
export function VitalsForm({ stored, showsLmp, isSaving, onSave }: Props) {
  const [vitals, setVitals] = useState(stored);
  const { isTablet } = useWindowSize();
  const entries = Object.entries(vitals) as [Measurement, VitalEntry][];
  const save = () => {
    if (!isMistyped(vitals.weight)) return onSave(vitals);
    showSnackBar('Please check the highlighted fields', palette.red2);
  };
  return (
    <Card style={[styles.card, isTablet && styles.tabletCard]}>
      <Text variant="secondary" accessibilityRole="header">
        Details
      </Text>
      <VitalsGrid>
        {entries
          .filter(([key]) => key !== 'lmp' || showsLmp)
          .map(([key, entry]) => (
            <VitalField
              key={key}
              measurement={key}
              entry={entry}
              style={isTablet && styles.half}
              onChange={(change) =>
                setVitals((held) => ({ ...held, [key]: { ...held[key], ...change } }))
              }
            />
          ))}
      </VitalsGrid>
      <Button title="Save" disabled={isSaving} onPress={save} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 12,
    margin: 16,
    paddingTop: 16,
    paddingBottom: 16,
    borderWidth: 1,
    borderColor: palette.whiteTwo,
  },
  tabletCard: { margin: 24 },
  half: { width: '47.5%' },
});
