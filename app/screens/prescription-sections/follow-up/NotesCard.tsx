import { type Ref, useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { FailedLine } from '@/components/lists/FailedLine';
import { Text } from '@/components/Text';
import type { TextInput } from '@/components/TextInput';
import { usePages } from '@/core/requests/usePages';
import { put } from '@/core/store/put';
import { typedSentence } from '@/core/text';
import { palette } from '@/core/theme';
import { getFormattedDateFullMonthYear } from '@/core/time/dates';
import { fieldTouches } from '@/platform/touchWhileTyping';
import { SET_DOCTOR_NOTES } from '@/screens/prescription/slice';
import { getPastPrescriptionNotes } from '@/services/prescriptionOutput';
import { FoldingHeading } from '../frame/FoldingHeading';
import { NoteBox } from '../frame/NoteBox';
import { growing } from '../frame/nearEnd';
import { usePrescription } from '../frame/prescriptionState';
import { Labelled, StepCard } from '../frame/StepCard';

const LIST_HEIGHT = 300;

interface PastNote {
  created_at: string;
  doctor_notes: string;
}

/** What the doctor notes for themself; it is never printed. */
export function NotesCard({ inputRef }: { inputRef: Ref<TextInput> }) {
  return (
    <StepCard header="Doctor Notes" stylesChildren={styles.body}>
      <PersonalNotes ref={inputRef} />
      <PastNotes />
    </StepCard>
  );
}

function PersonalNotes({ ref }: { ref: Ref<TextInput> }) {
  const label = 'Doctor Personal Notes';
  return (
    <Labelled label={label}>
      <NoteBox
        ref={ref}
        accessibilityLabel={label}
        height={120}
        maxLength={500}
        autoCapitalize="sentences"
        value={usePrescription(({ doctorNotes }) => doctorNotes)}
        onChangeText={(text) => put(SET_DOCTOR_NOTES, typedSentence(text))}
      />
    </Labelled>
  );
}

function PastNotes() {
  const prescription_id = usePrescription((prescription) => prescription.prescription_id);
  const [isOpen, setIsOpen] = useState(true);
  const { face, rows, next, more, reload } = usePages<PastNote & { key: string }>(
    [prescription_id],
    {
      idOf: ({ key }) => key,
      load: async (page, need) => {
        const reply = await need(() =>
          getPastPrescriptionNotes({ prescription_id, page_no: String(page) }),
        );
        const notes: PastNote[] = reply.data ?? [];
        const keyed = notes.map((note, at) => ({ ...note, key: `${page} ${at}` }));
        return { rows: keyed, total: Number(reply.total_count ?? 0) };
      },
    },
  );
  if (face === 'failed') {
    return <FailedLine text="The notes of past visits could not be loaded" onRetry={reload} />;
  }
  if (rows.length === 0) return null;
  return (
    <View>
      <FoldingHeading
        title="Doctors Notes From Past Visits"
        isOpen={isOpen}
        setIsOpen={setIsOpen}
      />
      {isOpen && (
        <ScrollView
          {...growing(0.2, () => next === 'unasked' && more())}
          nestedScrollEnabled
          style={styles.list}
          // A page that fits in can't be scrolled to its end.
          onContentSizeChange={(_width, height) => height <= LIST_HEIGHT && more()}
        >
          <View {...fieldTouches} style={styles.notes}>
            {rows.map(({ key, created_at, doctor_notes }) => (
              <View key={key} style={styles.note}>
                <Text variant="caption">{getFormattedDateFullMonthYear(created_at)}</Text>
                <Text>{doctor_notes}</Text>
              </View>
            ))}
          </View>
        </ScrollView>
      )}
      {isOpen && next === 'loading' && (
        <ActivityIndicator size={30} color={palette.primary} style={styles.below} />
      )}
      {isOpen && next === 'failed' && (
        <FailedLine text="More notes could not be loaded" style={styles.below} onRetry={more} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  body: { gap: 8 },
  list: { maxHeight: LIST_HEIGHT },
  notes: { gap: 8 },
  note: { gap: 2, padding: 12, borderWidth: 1, borderRadius: 5, borderColor: palette.lightGrey },
  below: { marginTop: 12 },
});
