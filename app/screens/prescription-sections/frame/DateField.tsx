import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { getDDMMYYY } from '@/core/time/dates';
import { Pressable } from '@/platform/pressable';

interface Props {
  /** For a screen reader. */
  label: string;
  /** YYYY-MM-DD, or "". */
  day: string;
  disabled?: boolean;
  onPress: () => void;
  /** Stands beside the calendar's icon. */
  children?: ReactNode;
}

/** A day that is picked on a calendar. */
export function DateField({ label, day, disabled = false, onPress, children }: Props) {
  const text = getDDMMYYY(day);
  return (
    <View style={[styles.box, disabled && styles.readOnly]}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={text ? `${label}, ${text}` : label}
        disabled={disabled}
        style={styles.day}
        onPress={onPress}
      >
        <Text variant="input" text={text} style={styles.text} />
        <Icon name="calendar-outline" size={20} color={disabled ? palette.warmGrey12 : undefined} />
      </Pressable>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    minHeight: 50,
    flexDirection: 'row',
    alignItems: 'center',
    borderWidth: 1,
    borderRadius: 4,
    borderColor: palette.warmGrey12,
  },
  readOnly: { backgroundColor: palette.warmGrey9 },
  day: {
    flex: 1,
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 4,
    paddingLeft: 12,
    paddingRight: 10,
  },
  text: { flex: 1 },
});
