import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { VitalsTextField } from '@/components/form/VitalsTextField';
import { put } from '@/core/store/put';
import { SET_RX_VITALS } from '../../olderSlice';
import { isVitalText, type VitalEntry } from '../../vitals';
import { olderState, useOlder } from '../editor';
import { withVital } from '../rules';
import { AddBox } from './AddBox';

const usual = ['weight', 'height', 'bpSys', 'bpDia'] as const;
const further = ['spo2', 'temp', 'randGlu', 'pulseRate', 'respRate', 'lmp'] as const;

export function VitalsTable() {
  const vitals = useOlder((state) => state.vitals);
  const isLMPVisible = useOlder((state) => state.isLMPVisible);
  const [addMoreVitals, setAddMoreVitals] = useState(false);
  const shown = addMoreVitals ? [...usual, ...further] : [...usual];
  return (
    <View style={styles.table}>
      <View style={styles.fields}>
        {shown
          .filter((key) => key !== 'lmp' || isLMPVisible)
          .map((key) => {
            const { heading, options, selectedUnit, value, keyboardType } = vitals[key];
            const change = (entry: Partial<VitalEntry>) =>
              put(SET_RX_VITALS, withVital(olderState().vitals, key, entry));
            return (
              <VitalsTextField
                key={key}
                heading={heading}
                options={options}
                selectedUnit={selectedUnit}
                value={value}
                keyboardType={keyboardType}
                setValue={(text) => isVitalText(text) && change({ value: text })}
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
