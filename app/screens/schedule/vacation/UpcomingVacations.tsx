import { StyleSheet, View } from 'react-native';
import { NoAppointmentsArt } from '@/assets/art/NoAppointmentsArt';
import { Fact } from '@/components/Fact';
import { IconButton } from '@/components/IconButton';
import { EmptyView } from '@/components/lists/EmptyView';
import { useWindowSize } from '@/components/useWindowSize';
import { palette } from '@/core/theme';
import { stdFormatDate } from '@/core/time/dates';
import { Pressable } from '@/platform/pressable';
import type { VacationRecord } from '../records';

type OnVacation = (vacation: VacationRecord) => void;

interface Props {
  vacations: VacationRecord[];
  onView: OnVacation;
  onEdit: OnVacation;
  onDelete: OnVacation;
}

export function UpcomingVacations({ vacations, onView, onEdit, onDelete }: Props) {
  const { isTablet } = useWindowSize();
  if (vacations.length === 0) {
    const picture = <NoAppointmentsArt width={250} height={120} />;
    return <EmptyView picture={picture} title="No vacations found" />;
  }
  return (
    <View style={styles.list}>
      {vacations.map((vacation) => {
        const start = stdFormatDate(vacation.start_date) || '';
        const end = stdFormatDate(vacation.end_date) || '';
        const name = `${start} to ${end}`;
        return (
          <View key={vacation.id} style={[styles.row, { width: isTablet ? '49%' : '100%' }]}>
            <Pressable
              accessibilityRole="button"
              accessibilityLabel={`View ${name}`}
              style={styles.days}
              onPress={() => onView(vacation)}
            >
              <Fact caption="Start Date" value={start} style={styles.day} />
              <Fact caption="End Date" value={end} style={styles.day} />
            </Pressable>
            <IconButton
              icon="pencil-outline"
              label={`Edit ${name}`}
              size={22}
              onPress={() => onEdit(vacation)}
            />
            <IconButton
              icon="trash-can-outline"
              label={`Delete ${name}`}
              color={palette.red2}
              size={22}
              onPress={() => onDelete(vacation)}
            />
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  list: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 12,
    padding: 16,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
    backgroundColor: palette.warmGrey9,
  },
  days: { flex: 1, flexDirection: 'row', paddingVertical: 12, paddingLeft: 12 },
  day: { flex: 1 },
});
