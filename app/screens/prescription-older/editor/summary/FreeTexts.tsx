import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { put } from '@/core/store/put';
import { SET_NOTES, SET_SUGGESTION } from '../../slice';
import { useOlder } from '../editor';
import { Field } from '../parts/Field';

/** The instructions for the patient, and the doctor's own notes. */
export function FreeTexts() {
  const suggestion = useOlder((state) => state.suggestion);
  const notes = useOlder((state) => state.doctor_notes);
  return (
    <>
      <View style={styles.section}>
        <Text variant="secondary">Suggest investigations/instructions</Text>
        <Field
          multiline
          title="Add Instructions"
          value={suggestion}
          textInputStyles={styles.lines}
          onChangeText={(text) => put(SET_SUGGESTION, text)}
        />
      </View>
      <View style={styles.section}>
        <Text variant="secondary">Doctor Notes</Text>
        <View>
          <Field
            multiline
            title="Add Notes"
            value={notes}
            textInputStyles={styles.lines}
            onChangeText={(text) => put(SET_NOTES, text)}
          />
          <Text variant="caption">Not visible to patient, for internal reference only</Text>
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  lines: { minHeight: 88, maxHeight: 148 },
});
