import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { RequiredMark } from '@/components/form/RequiredMark';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { deferred } from '@/core/navigation/deferred';
import { palette } from '@/core/theme';
import { getFormattedDateLocalMMMDDYYYY } from '@/core/time/dates';
import { Pressable, type PressableProps } from '@/platform/pressable';

const DatepickerSheet = deferred(() => import('./DatepickerSheet'), 'default');

interface Props extends Omit<PressableProps, 'style' | 'children'> {
  date?: Date;
  setDate: (date: Date) => void;
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  required?: boolean;
}

/** A field that shows a day and opens a month calendar. */
export function Datepicker({
  date,
  setDate,
  label,
  labelStyle,
  containerStyle,
  required,
  ...rest
}: Props) {
  const [isOpen, setIsOpen] = useState(false);
  const shown = date ? getFormattedDateLocalMMMDDYYYY(date) : '';
  return (
    <View style={[styles.column, containerStyle]}>
      {label ? (
        <Text style={[styles.label, labelStyle]}>
          {label}
          {required && <RequiredMark />}
        </Text>
      ) : null}
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`${label ?? 'Date'} ${shown}`.trim()}
        {...rest}
        style={styles.box}
        onPress={() => setIsOpen(true)}
      >
        <Text style={styles.value}>{shown}</Text>
        <Icon name="calendar-outline" size={22} />
      </Pressable>
      {isOpen && (
        <DatepickerSheet
          date={date}
          onPick={(picked) => {
            setIsOpen(false);
            setDate(picked);
          }}
          onClose={() => setIsOpen(false)}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { width: '100%' },
  label: { marginBottom: 4, fontSize: 16 },
  box: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.warmGrey12,
    backgroundColor: palette.white,
  },
  value: { flex: 1, fontSize: 16 },
});
