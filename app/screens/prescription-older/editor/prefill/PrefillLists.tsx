import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { FailedLine } from '@/components/lists/FailedLine';
import { Text } from '@/components/Text';
import type { Load } from '@/core/requests/useLoaded';
import { toTitleCase } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { PastEntry } from './entries';
import type { Prefill } from './usePrefill';

export function TemplateList({ prefill }: { prefill: Prefill }) {
  return (
    <EntryList
      load={prefill.templates}
      emptyText="No Rx Template found"
      failedText="Could not load the templates"
      titleOf={({ label }) => label}
      captionOf={({ date }) => date}
      onChoose={prefill.chooseTemplate}
    />
  );
}

export function PastList({ prefill }: { prefill: Prefill }) {
  return (
    <EntryList
      load={prefill.past}
      emptyText="No Prescription found"
      failedText="Could not load the past consultations"
      titleOf={({ label, patientName }) => label + toTitleCase(patientName)}
      captionOf={pastCaption}
      onChoose={prefill.choosePast}
    />
  );
}

function pastCaption({ consultationType, procedureName, status }: PastEntry) {
  return (
    <>
      {consultationType && `${toTitleCase(consultationType)} - ${toTitleCase(procedureName)} • `}
      <Text variant="action" style={styles[status]}>
        {status === 'shared' ? 'Shared' : 'Saved'}
      </Text>
    </>
  );
}

interface ListProps<Entry> {
  load: Load<Entry[]>;
  emptyText: string;
  failedText: string;
  titleOf: (entry: Entry) => string;
  captionOf: (entry: Entry) => ReactNode;
  onChoose: (entry: Entry) => void;
}

function EntryList<Entry>({ load, titleOf, captionOf, onChoose, ...texts }: ListProps<Entry>) {
  const entries = load.face === 'ready' ? load.data : undefined;
  return (
    <View accessibilityRole="menu" style={styles.frame}>
      <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="always" style={styles.list}>
        {load.face === 'failed' && (
          <FailedLine text={texts.failedText} onRetry={load.reload} style={styles.notice} />
        )}
        {entries?.length === 0 && <Text style={styles.notice}>{texts.emptyText}</Text>}
        {entries?.map((entry, index) => (
          <Pressable
            key={index}
            accessibilityRole="menuitem"
            style={({ pressed }) => [
              styles.row,
              index > 0 && styles.further,
              pressed && styles.pressed,
            ]}
            onPress={() => onChoose(entry)}
          >
            <Text variant="strong">{titleOf(entry)}</Text>
            <Text variant="caption">{captionOf(entry)}</Text>
          </Pressable>
        ))}
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    borderRadius: 4,
    backgroundColor: palette.white,
    boxShadow: '0px 3px 6px rgba(0, 0, 0, 0.26)',
  },
  list: { minHeight: 40, maxHeight: 200, borderRadius: 4 },
  notice: { padding: 12 },
  row: { gap: 2, paddingHorizontal: 12, paddingVertical: 8 },
  further: { borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  pressed: { backgroundColor: palette.lightPrimary1 },
  shared: { color: palette.apptCompletedBorderBG },
  saved: { color: palette.primary },
});
