import { Image, StyleSheet, View } from 'react-native';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import type { DayPartTab } from '@/core/time/slots';
import { Pressable } from '@/platform/pressable';

interface Props {
  dayTime: DayPartTab[];
  selectedDayTime: number;
  setSelectedDayTime: (index: number) => void;
}

/** Morning, afternoon and evening, or those of them that have slots. */
export function DayTimeSelector({ dayTime, selectedDayTime, setSelectedDayTime }: Props) {
  return (
    <View accessibilityRole="tablist" style={styles.row}>
      {dayTime.map(({ id, name, icon }, index) => {
        const isSelected = index === selectedDayTime;
        const color = isSelected ? palette.white : palette.primary;
        return (
          <Pressable
            key={id}
            accessibilityRole="tab"
            accessibilityLabel={name}
            aria-selected={isSelected}
            hitSlop={{ top: 4, bottom: 4 }}
            style={[styles.chip, isSelected && styles.chosen]}
            onPress={() => setSelectedDayTime(index)}
          >
            <Image source={icon} tintColor={color} accessible={false} style={styles.icon} />
            <Text variant="strong" numberOfLines={1} style={{ color }}>
              {name}
            </Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 4 },
  chip: {
    flexGrow: 1,
    maxWidth: 160,
    minHeight: 36,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    paddingHorizontal: 4,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: palette.warmGrey3,
    backgroundColor: palette.white,
  },
  chosen: { borderColor: palette.indicator, backgroundColor: palette.indicator },
  icon: { width: 16, height: 16 },
});
