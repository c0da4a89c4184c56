import { StyleSheet, View } from 'react-native';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { put } from '@/core/store/put';
import { isNumeric } from '@/core/text';
import { palette } from '@/core/theme';
import { SET_OBSTETRIC_HISTORY } from '@/screens/prescription/slice';
import type { ObstetricHistory } from '@/screens/prescription/types';
import { NoteBox } from '../frame/NoteBox';
import { usePrescription } from '../frame/prescriptionState';
import { Labelled } from '../frame/StepCard';

type Field = keyof ObstetricHistory;

const counts: [Field, string][] = [
  ['gravidity', 'Gravidity'],
  ['parity', 'Parity'],
  ['living', 'Living'],
  ['abortion', 'Abortion'],
  ['ectopic', 'Ectopic'],
  ['death', 'Death'],
];

const useText = (field: Field) =>
  usePrescription(({ obstetricHistory }) => String(obstetricHistory[field] ?? ''));

const store = (field: Field, text: string) => put(SET_OBSTETRIC_HISTORY, { [field]: text });

/** The six counts of a woman's pregnancies, and a note. */
export function ObstetricHistoryFields() {
  return (
    <>
      <Labelled label="Obstetric History">
        <View style={styles.counts}>
          {counts.map(([field, title]) => (
            <Count key={field} field={field} title={title} />
          ))}
        </View>
      </Labelled>
      <Labelled label="Obstetric Note">
        <Note />
      </Labelled>
    </>
  );
}

/** Its title stays in sight: six bare numbers would not say which is which. */
function Count({ field, title }: { field: Field; title: string }) {
  return (
    <View style={styles.count}>
      <FloatingTitleTextInputField
        attrName={field}
        title={title}
        value={useText(field)}
        maxLength={2}
        keyboardType="numeric"
        noAutoFocus
        titleActiveColor={palette.brownishGrey}
        updateMasterState={(_name, text) => (text === '' || isNumeric(text)) && store(field, text)}
      />
    </View>
  );
}

function Note() {
  return (
    <NoteBox
      accessibilityLabel="Obstetric Note"
      placeholder="Enter your note here"
      maxLength={250}
      value={useText('obstetric_note')}
      onChangeText={(text) => store('obstetric_note', text)}
    />
  );
}

const styles = StyleSheet.create({
  counts: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 6 },
  count: { width: '48%' },
});
