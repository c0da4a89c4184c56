import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { FailedLine } from '@/components/lists/FailedLine';
import { Text } from '@/components/Text';
import { useLoaded } from '@/core/requests/useLoaded';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { ledgerOf, noteStored } from '@/screens/prescription/ledger';
import { SET_VACCINE_CHART_NOTES } from '@/screens/prescription/slice';
import { fetchVaccinationNotes } from '@/services/prescription';
import { FoldingHeading } from '../frame/FoldingHeading';
import { LoadingIndicator } from '../frame/LoadingIndicator';
import { NoteBox } from '../frame/NoteBox';
import { usePrescription } from '../frame/prescriptionState';

const LONGEST = 500;

/**
 * Notes that aren't known yet can't be written over. Known ones are not read again: a save of them may be on its
 * way, and the old ones would come back.
 */
export function VaccineNotes({ prescriptionId }: { prescriptionId: string }) {
  const notes = usePrescription(({ vaccineChartNotes }) => vaccineChartNotes);
  const [isOpen, setIsOpen] = useState(true);
  const stored = useLoaded(
    [prescriptionId],
    async (need): Promise<string> =>
      (await need(() => fetchVaccinationNotes({ prescriptionId }))).vaccine_notes ?? '',
    { when: notes === undefined },
  );
  useOnChange([stored.face], () => {
    if (stored.face !== 'ready') return;
    noteStored(ledgerOf(prescriptionId), { vaccine_notes: stored.data });
    put(SET_VACCINE_CHART_NOTES, stored.data);
  });

  const unknown =
    stored.face === 'failed' ? (
      <FailedLine text="The notes could not be loaded" onRetry={stored.reload} />
    ) : (
      <LoadingIndicator />
    );
  return (
    <View style={styles.notes}>
      <FoldingHeading title="Notes" isOpen={isOpen} setIsOpen={setIsOpen} />
      {isOpen && notes === undefined && unknown}
      {isOpen && notes !== undefined && (
        <>
          <NoteBox
            accessibilityLabel="Vaccine notes"
            height={120}
            maxLength={LONGEST}
            value={notes}
            onChangeText={(text) => put(SET_VACCINE_CHART_NOTES, text)}
          />
          <Text variant="caption" style={[styles.counter, notes !== '' && styles.written]}>
            {`Character Left: ${LONGEST - notes.length} Of ${LONGEST} `}
          </Text>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  notes: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  counter: { marginTop: 6, marginBottom: 8, textAlign: 'right' },
  written: { color: palette.green },
});
