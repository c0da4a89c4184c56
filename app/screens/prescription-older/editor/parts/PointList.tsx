import { StyleSheet, View } from 'react-native';
import { RequiredMark } from '@/components/form/RequiredMark';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { SET_PATIENT_DETAILS } from '../../slice';
import type { TextRow } from '../../state';
import { olderState, useOlder } from '../editor';
import { withRow } from '../rules';
import { SuggestedField } from './SuggestedField';

const lists = {
  cheifComplaints: { title: 'Chief Complaints', field: 'chief_complaints', isRequired: true },
  diagnosis: { title: 'Diagnosis', field: 'diagnosis', isRequired: false },
} as const;

/** The complaints or the diagnoses, one to a field. */
export function PointList({ list }: { list: keyof typeof lists }) {
  const { title, field, isRequired } = lists[list];
  const rows = useOlder((state) => state.patient_info[list]) ?? [];
  const change = (update: (before: TextRow[]) => TextRow[]) => {
    const { patient_info } = olderState();
    put(SET_PATIENT_DETAILS, { ...patient_info, [list]: update(patient_info[list] ?? []) });
  };
  return (
    <View style={styles.list}>
      <View style={styles.heading}>
        <Text variant="secondary" accessibilityRole="header">
          {title} {isRequired && <RequiredMark />}
        </Text>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Add ${title}`}
          style={styles.add}
          onPress={() => change((before) => [...before, { value: '' }])}
        >
          <Icon name="plus" size={20} />
          <Text variant="strong" style={styles.addText}>
            Add
          </Text>
        </Pressable>
      </View>
      {rows.map(({ value }, index) => (
        <SuggestedField
          key={index}
          field={field}
          label={`${title} ${index + 1}`}
          value={value}
          onChange={(text) => change((before) => withRow(before, index, { value: text }))}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 8 },
  heading: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  add: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    marginVertical: -8,
    paddingLeft: 12,
  },
  addText: { color: palette.navyTwo },
});
