import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Text } from '@/components/Text';
import { Pressable, type PressableProps } from '@/platform/pressable';
import { RadioMark } from './RadioMark';
import { RequiredMark } from './RequiredMark';

interface Props extends Omit<PressableProps, 'style' | 'children'> {
  checked?: boolean;
  setChecked?: (isChecked: boolean) => void;
  label?: string;
  labelStyle?: StyleProp<TextStyle>;
  required?: boolean;
}

export function Radio({
  checked = false,
  setChecked,
  label,
  labelStyle,
  required,
  ...rest
}: Props) {
  return (
    <Pressable
      accessibilityRole="radio"
      accessibilityLabel={label}
      aria-checked={checked}
      hitSlop={12}
      {...rest}
      style={styles.row}
      onPress={() => setChecked?.(!checked)}
    >
      <RadioMark isSelected={checked} />
      <Text style={[styles.label, labelStyle]}>
        {label}
        {required && <RequiredMark />}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { flexShrink: 1, marginLeft: 8 },
});
