/*
 * Lays out a time of day as two digit inputs and a choice of the half day, with one error shared
 * by all three. The parts are strings owned by the parent. Each edit is reported as a change of
 * just one part, which the parent merges into its time and passes back. Typed text goes through
 * `acceptedDigits` first, and what that refuses is not reported.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette, typography } from '@/core/theme';
import { acceptedDigits, type TypedTime } from '@/core/time/typedTime';
import { HalfDayChoice } from './HalfDayChoice';

interface Props extends TypedTime {
  /** What the time is of, such as "Start Time". */
  label: string;
  /**
   * An empty text means no error; any other turns all three parts to their failed look.
   */
  error: string;
  isEditable: boolean;
  offersBoth?: boolean;
  /**
   * Gets only the part that changed, such as `{ minute: '30' }`, so the owner must keep the
   * others.
   */
  onChange: (changes: Partial<TypedTime>) => void;
}

/** A time of day to type: hour, minute, and the half of the day. */
export function TimeFields(props: Props) {
  const { hour, minute, half, label, error, isEditable, onChange } = props;
  // A function that returns an element, not a component: a component defined in here would be a
  // new type at each render, and its input would be mounted again and lose the focus while typing.
  const field = (name: 'hour' | 'minute', value: string, limit: 13 | 60) => (
    <DigitField
      label={`${label}, ${name}`}
      value={value}
      limit={limit}
      isEditable={isEditable}
      hasFailed={error !== ''}
      onChange={(text) => onChange({ [name]: text })}
    />
  );
  return (
    <View>
      <View style={styles.row}>
        {field('hour', hour, 13)}
        <Text style={styles.colon}>:</Text>
        {field('minute', minute, 60)}
        <HalfDayChoice
          label={label}
          value={half}
          isEditable={isEditable}
          offersBoth={props.offersBoth}
          hasFailed={error !== ''}
          onChange={(next) => onChange({ half: next })}
        />
      </View>
      {error !== '' && (
        <Text accessibilityLiveRegion="polite" style={styles.error}>
          {error}
        </Text>
      )}
    </View>
  );
}

interface DigitFieldProps {
  label: string;
  value: string;
  limit: 13 | 60;
  isEditable: boolean;
  hasFailed: boolean;
  onChange: (text: string) => void;
}

/**
 * A component of its own so that hour and minute each keep their own focus state.
 */
function DigitField({ label, value, limit, isEditable, hasFailed, onChange }: DigitFieldProps) {
  const [isFocused, setIsFocused] = useState(false);
  return (
    <TextInput
      accessibilityLabel={label}
      value={value}
      editable={isEditable}
      keyboardType="number-pad"
      selectTextOnFocus
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      onChangeText={(text) => {
        const accepted = acceptedDigits(text, limit);
        // Compared with undefined and not just tested for truth, so that an accepted empty text
        // still gets through and the field can be cleared. After a refusal `value` stays as it
        // was, and the input goes back to it.
        if (accepted !== undefined) onChange(accepted);
      }}
      style={[
        styles.input,
        !isEditable && styles.locked,
        isFocused && styles.focused,
        hasFailed && styles.failed,
      ]}
    />
  );
}

/**
 * The focused border grows from 1 to 2 within the fixed 52 by 44, so the row does not shift.
 * `failed` comes after `focused` and wins the colour: a failed field in focus is red and 2 wide.
 * The colon's margin of -4 halves the gap of 8 on each side.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  input: {
    width: 52,
    height: 44,
    paddingHorizontal: 0,
    paddingVertical: 0,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
    fontFamily: typography.primary,
    fontSize: 16,
    color: palette.black,
    textAlign: 'center',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  focused: { borderWidth: 2, borderColor: palette.primary },
  locked: { backgroundColor: palette.warmGrey9 },
  failed: { borderColor: palette.red2 },
  colon: { fontSize: 16, marginHorizontal: -4 },
  error: { marginTop: 4, fontSize: 12, color: palette.red2 },
});
