import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Text } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';
import { periods } from './period';

interface Props {
  chosen: number;
  onChoose: (period: number) => void;
}

export function PeriodList({ chosen, onChoose }: Props) {
  return (
    <View accessibilityRole="radiogroup">
      {periods.map((period, index) => (
        <Pressable
          key={period}
          accessibilityRole="radio"
          accessibilityLabel={period}
          aria-checked={index === chosen}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
          onPress={() => onChoose(index)}
        >
          <Icon
            name={index === chosen ? 'check-circle' : 'check-circle-outline'}
            size={22}
            color={index === chosen ? palette.primary : palette.warmGrey12}
          />
          <Text style={styles.text}>{period}</Text>
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12 },
  pressed: { opacity: 0.6 },
  text: { fontSize: 16 },
});
