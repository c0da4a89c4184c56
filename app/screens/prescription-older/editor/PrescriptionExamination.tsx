/*
 * Lists the lab orders in the store, edits them in place and adds blank ones. A change runs from a
 * field through `change` into the store and comes back to the page by way of useOlder.
 */
import { memo } from 'react';
import { Keyboard } from 'react-native';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { SET_EXAMINATION } from '../slice';
import { blankLabRow, type LabRow } from '../state';
import { olderState, useOlder } from './editor';
import { AddBox } from './parts/AddBox';
import { NumberedRow } from './parts/NumberedRow';
import { StepButtons, StepFrame } from './parts/StepFrame';
import { SuggestedField } from './parts/SuggestedField';
import { MAX_ROWS, withRow } from './rules';

function addOrder(): void {
  Keyboard.dismiss();
  const { lab_results } = olderState();
  // The limit is tested before adding, so the list can reach MAX_ROWS here but not pass it.
  if (lab_results.length < MAX_ROWS) put(SET_EXAMINATION, [...lab_results, blankLabRow()]);
  else showSnackBar('You have already added maximum no. of examinations', palette.lightRed);
}

/** Step 3 of the older editor. */
export function PrescriptionExamination({
  navigation,
  route,
}: ScreenProps<'PrescriptionExamination'>) {
  const orders = useOlder((state) => state.lab_results);
  return (
    <StepFrame navigation={navigation} title="Examination/Lab Findings" step={3}>
      {orders.map((row, index) => (
        <LabOrder key={index} row={row} index={index} />
      ))}
      <AddBox title="Add Lab Order" onPress={addOrder} />
      <StepButtons navigation={navigation} route={route} next="PrescriptionNextFollowUp" />
    </StepFrame>
  );
}

/**
 * memo skips an order whose `row` is the same object as before, which relies on withRow handing on
 * the other rows untouched.
 */
const LabOrder = memo(({ row, index }: { row: LabRow; index: number }) => {
  const change = (fields: Partial<LabRow>) => {
    // Read at the time of the change and not taken from `row`, so two changes before the next draw
    // don't undo each other.
    const { lab_results } = olderState();
    // The given fields go over the stored ones: { test: 'X' } keeps the row's instruction, whereas
    // a blank row, as onClear passes it, overwrites both.
    put(SET_EXAMINATION, withRow(lab_results, index, { ...lab_results[index], ...fields }));
  };
  return (
    <NumberedRow title={`Lab Order ${index + 1}`} onClear={() => change(blankLabRow())}>
      <SuggestedField
        field="lab_findings"
        label="Test"
        value={row.test}
        onChange={(test) => change({ test })}
      />
      <SuggestedField
        field="examination_instructions"
        label="Instructions"
        value={row.instruction}
        onChange={(instruction) => change({ instruction })}
      />
    </NumberedRow>
  );
});
