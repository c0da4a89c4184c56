import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Card } from '@/components/Card';
import { Fact } from '@/components/Fact';
import { Icon, type IconName } from '@/components/Icon';
import { IconButton } from '@/components/IconButton';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import type { DoctorSchedule } from '../records';
import type { Availability } from './rangeRequests';
import { draftOf, rangeLine } from './ranges';

type OnRange = (range: DoctorSchedule) => void;

interface Actions {
  mayChange: boolean;
  onChange: OnRange;
  onDelete: OnRange;
  onShowDelay: OnRange;
}

interface Props extends Actions {
  name: string;
  availability: Availability;
  onAdd: () => void;
}

/** The duration, the fee and the ranges of one type or procedure. */
export function RangeList({ name, availability, onAdd, ...actions }: Props) {
  const { owner, duration, consultationFees, addedSlots } = availability;
  return (
    <>
      <View style={styles.terms}>
        <Term icon="timer-outline" caption="Duration" value={duration} />
        <Term icon="currency-inr" caption="Fee" value={consultationFees} />
      </View>
      <Card style={styles.card}>
        <View>
          <Text variant="secondary" text="Add Time Slots" />
          <Text variant="caption" text={`Please add time slots for ${name} appointments`} />
        </View>
        {addedSlots.map((range) => (
          <RangeRow key={range.doctor_schedule_id} range={range} {...actions} />
        ))}
        {actions.mayChange && (
          <Button
            variant="secondary"
            title="+ Add Slots"
            disabled={!owner}
            style={styles.add}
            onPress={() => onAdd()}
          />
        )}
        {!owner && (
          <Text style={styles.warning}>
            {`Please set duration and fees for time slots for ${name} before adding slots`}
          </Text>
        )}
      </Card>
    </>
  );
}

function Term({ icon, caption, value }: { icon: IconName; caption: string; value: string }) {
  return (
    <Card style={styles.term}>
      <Icon name={icon} />
      <Fact isStrong caption={caption} value={value} style={styles.fill} />
    </Card>
  );
}

function RangeRow({ range, mayChange, ...on }: Actions & { range: DoctorSchedule }) {
  const { startTime, endTime } = draftOf(range);
  const times = `${startTime} - ${endTime}`;
  return (
    <View style={styles.range}>
      <View style={styles.line}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Change ${times}`}
          disabled={!mayChange}
          style={styles.times}
          onPress={() => on.onChange(range)}
        >
          <Text variant="strong" style={[styles.time, mayChange && styles.box]} text={startTime} />
          <Text text="-" />
          <Text variant="strong" style={[styles.time, mayChange && styles.box]} text={endTime} />
        </Pressable>
        {range.delay_marked_for === true && (
          <IconButton
            icon="information-outline"
            label={`Delay of ${times}`}
            size={22}
            onPress={() => on.onShowDelay(range)}
          />
        )}
        {mayChange && (
          <IconButton
            icon="trash-can-outline"
            label={`Delete ${times}`}
            color={palette.red2}
            size={22}
            onPress={() => on.onDelete(range)}
          />
        )}
      </View>
      <Text variant="caption" text={rangeLine(range)} />
    </View>
  );
}

const styles = StyleSheet.create({
  terms: { flexDirection: 'row', gap: 12 },
  term: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 12 },
  fill: { flex: 1 },
  card: { gap: 12, paddingBottom: 16 },
  range: { paddingTop: 8, borderTopWidth: 1, borderTopColor: palette.whiteTwo },
  line: { flexDirection: 'row', marginRight: -12 },
  times: { flex: 1, height: 44, flexDirection: 'row', alignItems: 'center', gap: 6 },
  time: { color: palette.navyTwo },
  box: {
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
  },
  add: { height: 40, alignSelf: 'flex-start', marginTop: 4 },
  warning: { color: palette.indicator },
});
