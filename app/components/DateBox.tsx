import { StyleSheet, View } from 'react-native';
import { palette, typography } from '@/core/theme';
import { Text } from './Text';

interface Props {
  day: string | number;
  /** The short name, such as "Mar". */
  month: string;
  /** The tint of the appointment's status. */
  tint?: string;
}

/** The day of a card. */
export function DateBox({ day, month, tint }: Props) {
  const color = tint ? palette.black : palette.navyTwo;
  return (
    <View style={[styles.box, { backgroundColor: tint ?? palette.lightPrimary1 }]}>
      <Text style={[styles.day, { color }]}>{day}</Text>
      <Text style={[styles.month, { color }]}>{month.toUpperCase()}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    width: 52,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
  },
  day: { fontSize: 22, lineHeight: 26, fontFamily: typography.secondary },
  month: { fontSize: 12, fontFamily: typography.secondary },
});
