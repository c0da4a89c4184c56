/*
 * Lists the drugs in the store and adds blank ones. The page draws what useOlder selects, while
 * addDrug reads the store at the time of the press, so it appends to the latest rows.
 */
import { Keyboard } from 'react-native';
import type { ScreenProps } from '@/core/navigation/navigate';
import { showSnackBar } from '@/core/notices/snackbar';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { SET_DRUG } from '../slice';
import { blankDrug } from '../state';
import { olderState, useOlder } from './editor';
import { AddBox } from './parts/AddBox';
import { DrugFields } from './parts/DrugFields';
import { StepButtons, StepFrame } from './parts/StepFrame';
import { MAX_ROWS } from './rules';

function addDrug(): void {
  Keyboard.dismiss();
  const { medication } = olderState();
  // The rows are copied into a new array, because a push into the old one would keep its reference
  // and the selector would see no change. At MAX_ROWS the list stays as it is.
  if (medication.length < MAX_ROWS) put(SET_DRUG, [...medication, blankDrug(false)]);
  else showSnackBar('You have already added maximum no. of drugs', palette.lightRed);
}

/** Step 2 of the older editor. */
export function PrescriptionDrug({ navigation, route }: ScreenProps<'PrescriptionDrug'>) {
  const medication = useOlder((state) => state.medication);
  return (
    <StepFrame navigation={navigation} title="Drugs" step={2}>
      {medication.map((row, index) => (
        <DrugFields key={index} row={row} index={index} />
      ))}
      <AddBox title="Add New Drug" onPress={addDrug} />
      <StepButtons navigation={navigation} route={route} next="PrescriptionExamination" />
    </StepFrame>
  );
}
