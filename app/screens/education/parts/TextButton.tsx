import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Text, type TextVariant } from '@/components/Text';
import { palette } from '@/core/theme';
import { Pressable } from '@/platform/pressable';

interface Props {
  title: string;
  onPress: () => void;
  /** Where the title alone would not say enough. */
  label?: string;
  variant?: TextVariant;
  color?: string;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function TextButton(props: Props) {
  const { title, label = title, variant = 'strong', color = palette.primary, disabled } = props;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={label}
      disabled={disabled}
      style={({ pressed }) => [styles.button, props.style, pressed && styles.pressed]}
      onPress={() => props.onPress()}
    >
      <Text variant={variant} style={{ color: disabled ? palette.warmGrey5 : color }}>
        {title}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { minWidth: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.6 },
});
