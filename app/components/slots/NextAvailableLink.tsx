import { StyleSheet } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { getFormattedDateLocalDDMMMYYYY } from '@/core/time/dates';
import { Pressable } from '@/platform/pressable';

/** Stands in place of the slots of a day without any, and leads to the next day (YYYY-MM-DD) with some. */
export function NextAvailableLink({ date, onPress }: { date: string; onPress: () => void }) {
  const text = `Next Available Slot on ${getFormattedDateLocalDDMMMYYYY(date)}`;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={text}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Text variant="strong" style={styles.text}>
        {text}
      </Text>
      <Icon name="chevron-right" size={20} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 12,
    paddingRight: 8,
    borderRadius: 8,
    backgroundColor: palette.lightPrimary1,
  },
  pressed: { opacity: 0.7 },
  text: { flex: 1, color: palette.navyTwo },
});
