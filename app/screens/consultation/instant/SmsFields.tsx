import { useRef } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FloatingTitleTextInputField } from '@/components/form/FloatingTitleTextInputField';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { nationalNumber, typedNumber } from '@/core/text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { PHONE_PREFIX } from './rules';

export function SmsTile({ isChosen, onPress }: { isChosen: boolean; onPress: () => void }) {
  return (
    <View style={styles.row}>
      <Pressable
        accessibilityRole="checkbox"
        accessibilityLabel="SMS"
        aria-checked={isChosen}
        style={[styles.tile, isChosen && styles.chosen]}
        onPress={onPress}
      >
        <Icon name="message-text-outline" />
        <Text variant="strong">SMS</Text>
        {isChosen && <Icon name="check-circle" size={18} style={styles.tick} />}
      </Pressable>
      <Text variant="caption" style={styles.note}>
        By Using NVR SMS, Patients Can’t See Your Mobile No
      </Text>
    </View>
  );
}

export function PhoneField({
  value,
  onChange,
}: {
  value: string;
  onChange: (text: string) => void;
}) {
  // Erasing the last digit, or into the prefix, gives the field up.
  const isGivenUp = useRef(false);
  const take = typedNumber(nationalNumber(value), (number) => onChange(PHONE_PREFIX + number));
  return (
    <FloatingTitleTextInputField
      noAutoFocus
      attrName="phone"
      title="Enter Phone Number"
      keyboardType="number-pad"
      value={value}
      handleOnFocus={() => value === '' && onChange(PHONE_PREFIX)}
      handleOnKeyPress={({ nativeEvent: { key } }) => {
        isGivenUp.current =
          key === 'Backspace' && [0, 1].includes(value.length - PHONE_PREFIX.length);
      }}
      updateMasterState={(_, text) => {
        if (isGivenUp.current) {
          onChange('');
          Keyboard.dismiss();
        } else take(text);
        isGivenUp.current = false;
      }}
    />
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  tile: {
    width: 88,
    height: 68,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.inactiveFilterBorder,
    backgroundColor: palette.inactiveFilter,
  },
  chosen: { borderColor: palette.primary, backgroundColor: palette.selectedFilterBG },
  tick: { position: 'absolute', top: 4, right: 4 },
  note: { flex: 1 },
});
