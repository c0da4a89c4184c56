/*
 * Edits one drug of the list, found by its index. The fields show `row`, but the handlers start
 * from the row in the store and write a new list back through `replace`; `change` goes the same
 * way after laying a few fields over the stored row.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Chip } from '@/components/Chip';
import { put } from '@/core/store/put';
import { takesUnit } from '../../request';
import { SET_DRUG } from '../../slice';
import { blankDrug, type LegacyDrugRow } from '../../state';
import { olderState } from '../editor';
import { withDuration, withRow, withUnit } from '../rules';
import { Field } from './Field';
import { NumberedRow } from './NumberedRow';
import { SuggestedField } from './SuggestedField';

/**
 * The position is what gets stored as freqUnit: Days 0, Weeks 1, Month 2. Another order would give
 * stored rows another unit.
 */
const units = ['Days', 'Weeks', 'Month'];

/** One drug. Typing in it draws no other. */
export const DrugFields = memo(({ row, index }: { row: LegacyDrugRow; index: number }) => {
  // Takes a whole row. Clearing uses it directly, so no field of the old drug is carried over, as
  // it would be with `change`.
  const replace = (next: LegacyDrugRow) =>
    put(SET_DRUG, withRow(olderState().medication, index, next));
  // Reads the stored row at the time of the call, so a change made since the last draw isn't lost.
  const change = (fields: Partial<LegacyDrugRow>) =>
    replace({ ...olderState().medication[index], ...fields });
  // onOpen is passed just while the row isn't visible. A unit is marked if it is the stored one
  // and takesUnit accepts the duration, so a stored freqUnit alone marks no chip.
  return (
    <NumberedRow
      title={`Drug ${index + 1}`}
      onOpen={row.visibility ? undefined : () => change({ visibility: true })}
      onClear={() => replace(blankDrug(true))}
    >
      <SuggestedField
        field="drug_name"
        label="Drug"
        value={row.drug}
        // A name that is typed over is no longer the catalogue's drug.
        onChange={(drug, drug_id = '') => change({ drug, drug_id })}
      />
      <Field
        title="Frequency (0-0-0)"
        value={row.frequency}
        onChangeText={(frequency) => change({ frequency })}
      />
      <View style={styles.duration}>
        <View style={styles.count}>
          <Field
            title="For How Many"
            value={row.duration}
            keyboardType="numeric"
            otherTextInputProps={{ contextMenuHidden: true }}
            onChangeText={(text) => change(withDuration(olderState().medication[index], text))}
          />
        </View>
        <View accessibilityRole="radiogroup" style={styles.units}>
          {units.map((label, freqUnit) => (
            <Chip
              key={label}
              label={label}
              isSelected={row.freqUnit === freqUnit && takesUnit(row.duration)}
              style={styles.unit}
              onPress={() => change(withUnit(olderState().medication[index], freqUnit))}
            />
          ))}
        </View>
      </View>
      <SuggestedField
        field="instruction"
        label="Instructions"
        // One line would run those of a taper together.
        multiline
        value={row.instruction}
        onChange={(instruction) => change({ instruction })}
      />
    </NumberedRow>
  );
});

const styles = StyleSheet.create({
  // The title of the next field stands on its border.
  duration: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
    marginBottom: 8,
  },
  count: { flexGrow: 1, flexBasis: 132 },
  units: { flexDirection: 'row', gap: 4 },
  unit: { paddingHorizontal: 8 },
});
