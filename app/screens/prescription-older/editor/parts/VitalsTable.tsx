import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { VitalsTextField } from '@/components/form/VitalsTextField';
import { FailedLine } from '@/components/lists/FailedLine';
import { weightError } from '@/screens/prescription/measureRange';
import { changeVital, loadVitals } from '@/screens/prescription/shownVitals';
import {
  areOthersMeasured,
  isVitalText,
  type Measurement,
  measurementKeys,
  type VitalEntry,
} from '@/screens/prescription/vitals';
import { olderState, useOlder } from '../editor';
import { AddBox } from './AddBox';

const usual: Measurement[] = ['weight', 'height', 'bpSys', 'bpDia'];

export function VitalsTable({ weightRef }: { weightRef?: Ref<FloatingTitleTextInputField> }) {
  const vitals = useOlder((state) => state.vitals);
  const appointment_id = useOlder((state) => state.appointment_id);
  const areVitalsUnknown = useOlder((state) => state.areVitalsUnknown);
  const isLMPVisible = useOlder((state) => state.isLMPVisible);
  const [addMoreVitals, setAddMoreVitals] = useState(false);
  // For good: an emptied field mustn't go from under the finger.
  if (!addMoreVitals && areOthersMeasured(vitals, usual)) setAddMoreVitals(true);
  const shown = (addMoreVitals ? measurementKeys : usual).filter(
    (key): key is Exclude<Measurement, 'bmi'> => key !== 'bmi' && (key !== 'lmp' || isLMPVisible),
  );
  if (areVitalsUnknown) {
    return (
      <FailedLine text="Vitals could not be loaded" onRetry={() => loadVitals(appointment_id)} />
    );
  }
  return (
    <View style={styles.table}>
      <View style={styles.fields}>
        {shown.map((key) => {
          const { heading, options, selectedUnit, value, keyboardType } = vitals[key];
          const change = (entry: Partial<VitalEntry>) =>
            changeVital(olderState(), key, { ...entry, isTyped: true });
          return (
            <VitalsTextField
              key={key}
              heading={heading}
              options={options}
              selectedUnit={selectedUnit}
              value={value}
              keyboardType={keyboardType}
              getRef={key === 'weight' ? weightRef : undefined}
              error={key === 'weight' ? weightError(value, selectedUnit) : ''}
              setValue={(text) => isVitalText(text, value) && change({ value: text })}
              setSelectedUnit={(unit) => change({ selectedUnit: unit })}
            />
          );
        })}
      </View>
      {!addMoreVitals && <AddBox title="Add More Vitals" onPress={() => setAddMoreVitals(true)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { gap: 8 },
  fields: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
});
