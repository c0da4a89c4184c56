import { ScrollView, StyleSheet, View } from 'react-native';
import { Appear } from '@/components/Appear';
import { FilterButtons } from '@/components/filters/FilterButtons';
import { Icon } from '@/components/Icon';
import { SystemModal } from '@/components/modals/SystemModal';
import { Text } from '@/components/Text';
import { useInsets } from '@/components/useInsets';
import { palette } from '@/core/theme';
import type { ConflictingSchedule } from '../records';
import { conflictLine, draftOf, type RangeDraft } from './ranges';

interface Props {
  conflictArray: ConflictingSchedule[];
  draft: RangeDraft;
  onNo: () => void;
  onYes: () => void;
}

/** Asks whether a range shall take the place of those that it overlaps. */
export function ConflictSheet(props: Props) {
  return (
    <SystemModal animationType="fade">
      <ConflictView {...props} />
    </SystemModal>
  );
}

function ConflictView({ conflictArray, draft, onNo, onYes }: Props) {
  const { bottom } = useInsets();
  return (
    <View style={styles.backdrop}>
      <Appear from="below" style={[styles.panel, { paddingBottom: 30 + bottom }]}>
        <View style={styles.badge}>
          <Icon name="close" color={palette.white} />
        </View>
        <Text variant="header" accessibilityRole="header" style={styles.centred}>
          Schedule is Overlapping do you want to continue?
        </Text>
        <View style={[styles.block, styles.old]}>
          <Text variant="strong" style={[styles.centred, styles.red]} text="Old Schedule" />
          <ScrollView style={styles.list} contentContainerStyle={styles.lines}>
            {conflictArray.map((range) => (
              <Text key={range.id} style={styles.centred} text={conflictLine(draftOf(range))} />
            ))}
          </ScrollView>
        </View>
        <View style={[styles.block, styles.new]}>
          <Text variant="strong" style={[styles.centred, styles.green]} text="New Schedule" />
          <Text style={styles.centred} text={conflictLine(draft)} />
        </View>
        <FilterButtons
          quiet={{ title: 'No', onPress: onNo }}
          main={{ title: 'Yes', onPress: onYes }}
        />
      </Appear>
    </View>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1, justifyContent: 'flex-end', backgroundColor: palette.semiTransparent1 },
  panel: {
    maxHeight: '100%',
    gap: 12,
    padding: 25,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.white,
  },
  badge: {
    width: 44,
    height: 44,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: palette.red2,
  },
  centred: { textAlign: 'center' },
  block: { gap: 4, padding: 12, borderRadius: 8 },
  old: { flexShrink: 1, backgroundColor: palette.lightRed2 },
  new: { backgroundColor: palette.green2 },
  red: { color: palette.red2 },
  green: { color: palette.green },
  list: { maxHeight: 185 },
  lines: { gap: 8 },
});
