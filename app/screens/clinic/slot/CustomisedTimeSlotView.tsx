import { useContext, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { ErrorLine } from '@/components/form/ErrorLine';
import { TimeFields } from '@/components/form/TimeFields';
import { IconButton } from '@/components/IconButton';
import { SlideUpAlert } from '@/components/modals/SlideUpAlert';
import { Text } from '@/components/Text';
import { useWindowSize } from '@/components/useWindowSize';
import { put } from '@/core/store/put';
import { palette } from '@/core/theme';
import { useOnChange } from '@/core/useOnChange';
import { StepScrollContext } from '../booking/StepPage';
import type { CustomisedSlot } from '../records';
import { ENABLE_SAVE_CONTINUE_BTTN } from '../slice';
import { applyCustomisedTime, type CustomisedFor } from './applyCustomisedTime';
import {
  getFormattedTimeSlot,
  hasBegun,
  isValidSpan,
  slotOf,
  type TypedSpan,
} from './customisedTime';

const INVALID = 'Please enter a valid time';

interface Props extends CustomisedFor {
  /** Minutes between the start and the end that are proposed. */
  gap: number;
  now: number;
}

/** A time of the desk's own choosing, for one day and one consultation or card. */
export function CustomisedTimeSlotView(props: Props) {
  const [made, setMade] = useState<CustomisedSlot>();
  const hasPassed = made !== undefined && hasBegun(made.date, made.start_time, props.now);
  useOnChange([hasPassed], () => {
    if (hasPassed) put(ENABLE_SAVE_CONTINUE_BTTN, false);
  });
  if (!made) return <Entry {...props} onMade={setMade} />;

  const { start_time, end_time } = slotOf(made);
  const times = `${start_time} - ${end_time}`;
  return (
    <View style={styles.made}>
      <View style={styles.tile}>
        <Text variant="badge" accessibilityLabel="Customised" style={styles.badge} text=" C " />
        <Text variant="action" style={styles.tileText} text={times} />
      </View>
      <Text style={styles.centred} text={`Your appointment time will be \n ${times}`} />
      {hasPassed && <ErrorLine text={INVALID} />}
    </View>
  );
}

function Entry({
  gap,
  now,
  onMade,
  ...target
}: Props & { onMade: (made: CustomisedSlot) => void }) {
  const { isTablet } = useWindowSize();
  const page = useContext(StepScrollContext);
  const entry = useRef<View>(null);
  // Until something is typed the proposal follows the clock, so that it never runs out.
  const [typed, setTyped] = useState<TypedSpan>();
  const [pressedAt, setPressedAt] = useState(0);
  const [isNoteOpen, setIsNoteOpen] = useState(false);
  const [isApplying, setIsApplying] = useState(false);
  const moment = Math.max(now, pressedAt);
  const span = typed ?? getFormattedTimeSlot(moment, gap);
  const isValid = isValidSpan(span, target.day, moment);

  const onPressApplyBttn = async () => {
    Keyboard.dismiss();
    setPressedAt(Date.now());
    if (!isValidSpan(span, target.day, Date.now())) return;
    setIsApplying(true);
    const made = await applyCustomisedTime(span, target);
    setIsApplying(false);
    if (made) onMade(made);
  };

  const startEndtimeView = (row: keyof TypedSpan, label: string) => (
    <View style={styles.time}>
      <Text variant="caption" text={label} />
      <TimeFields
        {...span[row]}
        label={label}
        error={isValid ? '' : INVALID}
        isEditable
        offersBoth
        onChange={(changes) => setTyped({ ...span, [row]: { ...span[row], ...changes } })}
      />
    </View>
  );

  return (
    <View ref={entry} onLayout={() => entry.current && page?.reveal(entry.current)}>
      <View style={styles.title}>
        <Text variant="secondary" accessibilityRole="header" text="Enter Slot time" />
        <IconButton
          icon="information-outline"
          label="About the time"
          size={20}
          onPress={() => setIsNoteOpen(true)}
        />
      </View>
      <View style={[styles.rows, isTablet && styles.sideBySide]}>
        {startEndtimeView('start', 'Start Time')}
        {startEndtimeView('end', 'End Time')}
        <Button
          variant="secondary"
          title="Apply"
          disabled={!isValid || isApplying}
          style={[styles.apply, isTablet && styles.applyBeside]}
          onPress={onPressApplyBttn}
        />
      </View>
      {isNoteOpen && (
        <SlideUpAlert
          boldtext={'Time will vary depending on the \nnext appointment'}
          close={() => setIsNoteOpen(false)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center' },
  rows: { gap: 12 },
  sideBySide: { flexDirection: 'row', gap: 32 },
  time: { gap: 4 },
  apply: { height: 44, minWidth: 120, marginTop: 24, alignSelf: 'flex-end' },
  applyBeside: { marginTop: 20, marginLeft: 'auto', alignSelf: 'flex-start' },
  made: { alignItems: 'center', gap: 12, paddingVertical: 12 },
  tile: {
    height: 44,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: palette.indicator,
  },
  badge: { borderRadius: 4, color: palette.white, backgroundColor: palette.navyTwo },
  tileText: { color: palette.white },
  centred: { textAlign: 'center' },
});
