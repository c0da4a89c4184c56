import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { Button } from '@/components/Button';
import { ErrorLine } from '@/components/form/ErrorLine';
import { focusRing } from '@/components/form/focusRing';
import { Text, textStyle } from '@/components/Text';
import { TextInput } from '@/components/TextInput';
import { palette } from '@/core/theme';
import { minutesError } from './settingsRecord';
import type { Reminders } from './useReminders';

/** After how many minutes a patient who has not come counts as a no-show. */
export function NoShowMinutes({ reminders }: { reminders: Reminders }) {
  const { minutes, typeMinutes, applyMinutes, isLocked } = reminders;
  const [isFocused, setIsFocused] = useState(false);
  const error = minutesError(minutes);
  const border = error ? palette.red2 : undefined;
  return (
    <View style={styles.block}>
      <Text text="Consider appointment as no show after" />
      <View style={styles.row}>
        <TextInput
          accessibilityLabel="Minutes until no show"
          aria-invalid={error !== '' || undefined}
          value={minutes}
          readOnly={isLocked}
          keyboardType="number-pad"
          onChangeText={typeMinutes}
          onFocus={() => setIsFocused(true)}
          onBlur={() => setIsFocused(false)}
          style={[
            textStyle('input'),
            styles.field,
            isFocused ? focusRing(border) : { borderColor: border ?? palette.warmGrey12 },
          ]}
        />
        <Text variant="strong" text="Mins" />
        <Button
          title="Apply"
          disabled={isLocked || error !== ''}
          style={styles.button}
          onPress={() => {
            Keyboard.dismiss();
            void applyMinutes();
          }}
        />
      </View>
      <Text text="of consultation start time" />
      <ErrorLine text={error} />
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    gap: 8,
    marginTop: 4,
    padding: 12,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  field: {
    width: 80,
    height: 44,
    paddingVertical: 0,
    borderWidth: 1,
    borderRadius: 4,
    backgroundColor: palette.white,
    textAlign: 'center',
  },
  button: { height: 40, marginLeft: 12, paddingHorizontal: 24 },
});
