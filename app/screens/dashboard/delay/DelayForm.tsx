import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { Fact } from '@/components/Fact';
import { DropDownInput } from '@/components/form/DropDownInput';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { type DelayState, editTimes, selectSchedule } from './delayState';
import type { TypedTimes } from './delayTimes';
import { MarkDelaySlotsView } from './MarkDelaySlotsView';

interface Props {
  state: DelayState;
  doctorName: string;
  onChange: (change: (state: DelayState) => DelayState) => void;
  onEntry: (index: number) => void;
  onRetry: () => void;
}

/** What is late, and from when to when it takes place instead. */
export function DelayForm({ state, doctorName, onChange, onEntry, onRetry }: Props) {
  const { entries, entry, schedulesList, selectedSchedulesIndex: selected, problem } = state;
  const names = entries.map(({ procedure_name }) => procedure_name);
  return (
    <>
      <Fact caption="Doctor Name" value={doctorName} isStrong />
      {names.length > 1 ? (
        <View style={styles.choice}>
          <DropDownInput
            accessibilityLabel="Consultation"
            data={names}
            value={names[entry]}
            selectedIndex={entry}
            innerStyle={styles.box}
            listStyle={styles.list}
            onPress={onEntry}
          />
        </View>
      ) : (
        <View style={[styles.choice, styles.frame]}>
          <Text style={styles.only}>{names[0]}</Text>
        </View>
      )}
      {schedulesList.map((schedule, index) => (
        <MarkDelaySlotsView
          key={schedule.doctor_schedule_id}
          schedule={index === selected ? state.selectedScheduleObj! : schedule}
          number={schedulesList.length > 1 ? index + 1 : undefined}
          isSelected={index === selected}
          isLast={index === schedulesList.length - 1}
          errors={state.errors}
          onSelect={() => onChange((now) => selectSchedule(now, index))}
          onEdit={(changes: Partial<TypedTimes>) => onChange((now) => editTimes(now, changes))}
        />
      ))}
      {problem !== '' && (
        <View style={styles.problem}>
          <Text style={styles.problemText}>{problem}</Text>
          <Button variant="link" title="Try Again" onPress={onRetry} />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  choice: { height: 50, marginTop: 12, zIndex: 1 },
  box: { marginVertical: 0 },
  list: { top: 54 },
  frame: {
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey8,
  },
  only: { fontSize: 16 },
  problem: { alignItems: 'center', gap: 8, paddingVertical: 40 },
  problemText: { fontSize: 15, textAlign: 'center' },
});
